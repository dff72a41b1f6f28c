/** The map service: a picture of a place, and a page on which one can be picked. */
import { html, raw } from 'hono/html'
import { app } from '../service.ts'

/** A map that exists nowhere, and is the same for the same place. */
function drawMap(lat: number, lng: number, width: number, height: number, pin: boolean): string {
  // One ten-thousandth of a degree moves the streets by one unit, and the remainder of 60 matches
  // their spacing, so the pattern repeats every 0.006 degrees. Longitude 119.1411 gives 1191411,
  // which leaves 51.
  const shift = (degrees: number) => Math.round((degrees * 10000) % 60)
  const streets = Array.from({ length: 16 }, (_, i) => {
    // The signs keep north up: going east slides the streets to the left, going north slides them
    // down. With a shift of 51 the vertical ones stand at -51, 9, 69 and so on.
    const [x, y] = [i * 60 - shift(lng), i * 60 + shift(lat)]
    // A remainder of 0 picks the wide stroke, so every third vertical and every fourth horizontal
    // street is a main road.
    return `<path d="M${x} 0V${height}" stroke-width="${i % 3 ? 5 : 12}"/><path d="M0 ${y}H${width}" stroke-width="${i % 4 ? 5 : 12}"/>`
  }).join('')
  // The river depends on the size alone, not on the place. It starts and ends 10 units outside the
  // picture, which hides its ends.
  const river = `<path d="M-10 ${height * 0.7}C${width * 0.3} ${height * 0.5} ${width * 0.6} ${height} ${width + 10} ${height * 0.6}" stroke="#a9d3f5" stroke-width="26"/>`
  // The path starts and closes at the centre and bulges upwards, so the tip of the pin, not its
  // middle, marks the place.
  const marker = `<path d="M${width / 2} ${height / 2}c-30-34-24-58 0-58s30 24 0 58z" fill="#f5533d" stroke="#fff" stroke-width="3"/>`
  // Later shapes cover earlier ones: streets, river, pin. `slice` fills a box of another shape by
  // cropping the edges, and the centre stays in the centre.
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" preserveAspectRatio="xMidYMid slice" fill="none"><rect width="${width}" height="${height}" fill="#eef1e6"/><g stroke="#fff">${streets}</g>${river}${pin ? marker : ''}</svg>`
}

app.get('/api/dedozoda.common/static_map', (c) => {
  const [lat, lng] = [Number(c.req.query('lat')), Number(c.req.query('lng'))]
  return c.body(drawMap(lat, lng, 640, 320, true), 200, { 'Content-Type': 'image/svg+xml' })
})

app.get('/map_picker.html', (c) => {
  // `||` rather than `??`, because `Number` gives NaN for a missing or unreadable coordinate; a 0
  // falls back to the default place as well.
  const [lat, lng] = [Number(c.req.query('lat')) || 33.50385, Number(c.req.query('lng')) || 119.1411]
  const start = JSON.stringify({ lat, lng, address: c.req.query('address') ?? '' }).replace(/</g, '\\u003c')
  // In the page's script a click becomes a fraction of the map's box, then whole steps from the
  // centre, 40 across, each 1/4000 degree. A click at x 0.75 and y 0.25 gives 10 east and 10
  // north: both coordinates grow by 0.0025, the house number is 110 and the building 30. The given
  // address holds only for the centre. The closing `set(0.5, 0.5)` fills `point`, so confirming
  // works without a click. `name` is fetched by id because `window.name` already exists.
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
        <div id="map">${raw(drawMap(lat, lng, 960, 960, false))}<i id="pin" style="left:50%;top:50%"></i></div>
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
