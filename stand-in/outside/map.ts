/** The map service: a picture of a place, and a page on which one can be picked. */
import { html, raw } from 'hono/html'
import { app } from '../service.ts'

/** The map is square. Where the app shows it as a strip, only the middle is visible. */
const SIZE = 900
/**
 * The distance between neighbouring streets, in units of the picture, and also the period after
 * which the offsets in `drawMap` repeat.
 */
const STEP = 110

/** Draws a fictional map, always the same for the same place. */
function drawMap(lat: number, lng: number, pin: boolean): string {
  // Counts each coordinate in steps of 0.0001 degrees and keeps the remainder, an offset from 0 to
  // 109. A longitude of 119.1411 becomes 1191411 and leaves 1, so the streets move one unit to the
  // left. Without `Math.abs`, a negative coordinate would give a negative remainder.
  const [east, north] = [lng, lat].map((degrees) => Math.abs(Math.round(degrees * 10000)) % STEP) as [number, number]
  // Thirteen positions from -220 to 1100. They reach beyond the visible 0 to 900 on both sides,
  // because the offsets shift the streets and the whole group is rotated by 8 degrees.
  const lines = Array.from({ length: 13 }, (_, i) => i * STEP - 2 * STEP)
  // True for the indices 2, 6 and 10, which gives three main streets in each direction.
  const isMain = (i: number) => i % 4 === 2
  // Puts the verticals and horizontals of one kind into a single path. `east` is subtracted
  // because the streets slide left when the centre moves east; `north` is added because y grows
  // downwards.
  const streets = (main: boolean) =>
    lines
      .filter((_, i) => isMain(i) === main)
      .map((at) => `M${at - east} -300V1200M-300 ${at + north}H1200`)
      .join('')
  const blocks = lines.flatMap((x, i) =>
    lines.map((y, j) => {
      // A block begins 14 units after a street's axis and is 82 wide, so another 14 remain before
      // the next axis. `kind` runs from 0 to 8 and depends on the indices alone; 0 becomes a green
      // area.
      const [left, upper, kind] = [x - east + 14, y + north + 14, (i * 7 + j * 5) % 9]
      if (!kind) return `<rect x="${left}" y="${upper}" width="82" height="82" rx="10" fill="#d3ebcb"/>`
      // Divides the block between two buildings. For kind 1 the split is 30: the left building
      // spans 6 to 28 and the right one 36 to 74. A higher kind widens the left one and lowers
      // both.
      const split = 26 + kind * 4
      return `<path d="M${left + 6} ${upper + 8}h${split - 8}v${70 - kind * 3}h${8 - split}zM${left + split + 6} ${upper + 8 + kind * 2}h${68 - split}v${64 - kind * 4}h${split - 68}z" fill="#e7e5df"/>`
    }),
  )
  const road = (main: boolean, colour: string, width: number) =>
    `<path d="${streets(main)}" stroke="${colour}" stroke-width="${width}"/>`
  // After the filter, `i` counts the main streets from 0 to 2, so the names stand at x 330, 420
  // and 510. The extra 8 units lower the baseline so that the letters sit across the street's
  // axis.
  const names = lines
    .filter((_, i) => isMain(i))
    .map((at, i) => `<text x="${330 + i * 90}" y="${at + north + 8}">${['淮海路', '翔宇大道', '枚皋路'][i % 3]}</text>`)
  // The tip is at 450, 450, the centre of the square. The marker is placed outside the rotated
  // group below, so it stays upright.
  const marker = `<ellipse cx="450" cy="452" rx="16" ry="6" fill="#0003"/><path d="M450 450c-44-46-40-92 0-92s44 46 0 92z" fill="#f5533d" stroke="#fff" stroke-width="5"/><circle cx="450" cy="396" r="13" fill="#fff"/>`
  // Later elements cover earlier ones, so the order matters: ground, blocks, the blue band, side
  // streets, main streets, names, marker. The main streets are drawn twice, 30 wide and then 25 in
  // a lighter colour, which leaves an edge of 2.5 on each side. With `slice`, a frame that isn't
  // square crops the map instead of showing empty margins.
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${SIZE} ${SIZE}" preserveAspectRatio="xMidYMid slice" fill="none"><path d="M0 0h${SIZE}v${SIZE}H0z" fill="#f4f3ef"/><g transform="rotate(-8 450 450)">${blocks.join('')}<path d="M-300 610C100 500 500 720 1200 520" stroke="#a9d3f5" stroke-width="54"/>${road(false, '#fff', 13)}${road(true, '#f0d08c', 30)}${road(true, '#fdebc0', 25)}<g fill="#8a7a55" font-family="sans-serif" font-size="24">${names.join('')}</g></g>${pin ? marker : ''}</svg>`
}

app.get('/api/dedozoda.common/static_map', (c) => {
  const [lat, lng] = [Number(c.req.query('lat')), Number(c.req.query('lng'))]
  return c.body(drawMap(lat, lng, true), 200, { 'Content-Type': 'image/svg+xml' })
})

app.get('/map_picker.html', (c) => {
  // A missing parameter turns into NaN, which `??` would let through. `||` replaces it with the
  // default, and does the same with a coordinate of 0.
  const [lat, lng] = [Number(c.req.query('lat')) || 33.50385, Number(c.req.query('lng')) || 119.1411]
  // The address comes from the query and goes into the page's script through `raw`, without HTML
  // escaping. JSON makes it a valid literal, and the replacement keeps a closing script tag in the
  // text from ending the script early; JavaScript reads the escape as the same character.
  const start = JSON.stringify({ lat, lng, address: c.req.query('address') ?? '' }).replace(/</g, '\\u003c')
  // In the page's script, `set` takes the point as fractions of the map's width and height. A
  // click at 0.75, 0.5 gives `east` 10 and `north` 0, so the longitude grows by 0.0025 and the
  // house number is 110. Only the pin moves; the map isn't redrawn. Submitting posts the point to
  // the parent window, so the page has to run in a frame. The ids `map`, `pin` and `address` are
  // used as global variables, but `name` needs `getElementById`, because `window.name` already
  // exists.
  return c.html(
    html`<!doctype html>
      <html lang="zh-CN">
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width, initial-scale=1" />
        <title>地图选点</title>
        <style>
          body {
            display: flex;
            height: 100vh;
            margin: 0;
            flex-direction: column;
            font: 15px/1.5 system-ui;
          }
          #map {
            position: relative;
            overflow: hidden;
            flex: 1;
          }
          #map svg {
            width: 100%;
            height: 100%;
            object-fit: cover;
          }
          #pin {
            position: absolute;
            width: 22px;
            height: 22px;
            margin: -11px;
            border: 5px solid #fff;
            border-radius: 50%;
            background: #f5533d;
            box-shadow: 0 1px 6px #0006;
          }
          form {
            padding: 16px;
          }
          button {
            width: 100%;
            height: 44px;
            margin-top: 12px;
            border: 0;
            border-radius: 22px;
            color: #fff;
            background: #2a79f2;
            font-size: 16px;
          }
        </style>
        <div id="map">${raw(drawMap(lat, lng, false))}<i id="pin" style="left:50%;top:50%"></i></div>
        <form>
          <b id="name"></b>
          <div id="address"></div>
          <button>确定</button>
        </form>
        <script>
          const start = ${raw(start)}
          let point
          const set = (x, y) => {
            const [east, north] = [Math.round((x - 0.5) * 40), Math.round((0.5 - y) * 40)]
            const isStart = !east && !north
            point = {
              latitude: +(start.lat + north / 4000).toFixed(6),
              longitude: +(start.lng + east / 4000).toFixed(6),
              name: isStart && start.address ? start.address : '翔宇大道' + (100 + east) + '号',
              address:
                isStart && start.address ? start.address : '清江浦区翔宇大道' + (100 + east) + '号 ' + (20 + north) + ' 幢',
            }
            pin.style.left = x * 100 + '%'
            pin.style.top = y * 100 + '%'
            document.getElementById('name').textContent = point.name
            address.textContent = point.address
          }
          map.onclick = (event) => {
            const box = map.getBoundingClientRect()
            set((event.clientX - box.left) / box.width, (event.clientY - box.top) / box.height)
          }
          document.forms[0].onsubmit = (event) => {
            event.preventDefault()
            parent.postMessage({ type: 'map_pick', ...point }, '*')
          }
          set(0.5, 0.5)
        </script>
      </html>`,
  )
})
