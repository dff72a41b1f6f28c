/*
 * Takes a company account through its package, order and invoice screens in a phone-sized browser,
 * and saves a picture after each step. It starts no server, so the app must already answer at
 * `origin`. The steps share one page and depend on their order, as a click acts on what the step
 * before has left open. Page errors and console warnings are printed without ending the run.
 */
import { chromium, devices } from '@playwright/test'
import { findChromium } from './scripts/chromium.mjs'
import { sessionOf, storageOf } from './scripts/screens.mjs'
const origin='http://127.0.0.1:4331'
const browser=await chromium.launch({executablePath:findChromium()})
const phone={...devices['Pixel 7'],deviceScaleFactor:1,baseURL:origin,reducedMotion:'reduce'}
const width=Number(process.argv[2])||0
if(width) phone.viewport={width,height:740}
/**
 * The first context only lends its request client to obtain the session. The page opens in a
 * second one, whose storage holds that session from the start.
 */
const as=async(who)=>{const s=await sessionOf((await browser.newContext(phone)).request,who);const c=await browser.newContext({...phone,storageState:storageOf(origin,s)});const p=await c.newPage();p.on('pageerror',e=>console.log('ERR',e.message));p.on('console',m=>['error','warning'].includes(m.type())&&console.log(m.text()));return p}
const p=await as('company')
/**
 * A change of the hash alone wouldn't reload the document, so the blank page in between makes each
 * visit start the app afresh.
 */
const go=async(route,wait=500)=>{await p.goto('about:blank');await p.goto('/#/'+route);await p.waitForLoadState('networkidle');await p.waitForTimeout(wait)}
/**
 * The counter keeps the files in the order taken: width 320 gives `320x01-taocan.png` first, and
 * no width `x01-taocan.png`.
 */
let n=0;const shot=async(name)=>{await p.waitForTimeout(350);await p.screenshot({path:`/tmp/h25-shots/${width||''}x${String(++n).padStart(2,'0')}-${name}.png`})}
await go('pages/company/taocan');await shot('taocan')
await p.getByRole('button',{name:/基础招聘包/}).first().click();await shot('buy')
await p.getByRole('radio',{name:/线下/}).click();await shot('buy-transfer')
await p.locator('.sheet').last().evaluate(e=>e.scrollTo(0,9999));await shot('buy-transfer2')
await go('pages/company/taocan');await p.getByRole('tab',{name:'购买记录'}).click();await shot('bought')
await go('pages/company/order_manage');await shot('orders')
await p.getByRole('button',{name:'支付',exact:true}).first().click();await shot('orders-pay')
await go('pages/company/order_detail?order_id=18009');await shot('detail-noc')
await p.getByRole('button',{name:'立即支付'}).click();await shot('detail-pay')
await go('pages/company/order_detail?order_id=18008');await shot('detail-cert')
await go('pages/company/order_detail?order_id=18005');await shot('detail-paid')
await go('pages/user/invoice_records');await shot('records')
await p.getByRole('button',{name:'申请开票'}).click();await p.waitForTimeout(500);await shot('drawer1')
await p.getByRole('button',{name:'下一步'}).click();await p.waitForTimeout(500);await p.getByRole('checkbox').first().click();await p.getByRole('checkbox').nth(1).click();await shot('drawer2')
await go('pages/user/invoice_titles');await shot('titles')
await go('pages/user/invoice_title_form?id=21001');await shot('form')
await go('pages/user/invoice_apply?order_id=18004');await shot('apply')
await go('pages/user/invoice_detail?id=22001');await shot('invoice')
await browser.close()
