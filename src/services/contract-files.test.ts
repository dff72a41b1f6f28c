/*
 * Checks which files of contracts are downloaded, with which headers, and what the user then sees.
 * The stubbed `fetch` logs each request in `asked` and replies with what `answer` returns, while
 * the phone's viewer and album are replaced by functions that note the file name in `opened`. Both
 * lists and the picture preview are shared, so they are emptied after each test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { notice, preview } from '@/platform/dialogs'
import { fileName } from '@/platform/files'
import { runtime } from '@/platform/runtime'
import { keepPaper, openContract, openPaper } from './contract-files'
import { globalData } from './global-data'

const asked: { url: string; headers?: object }[] = []
/**
 * A function rather than a response, because a body can be read only once, and because it can
 * throw to act as a lost connection.
 */
let answer: () => Response
const opened: string[] = []
beforeEach(() => {
  vi.spyOn(console, 'error').mockReturnValue()
  vi.stubGlobal('fetch', async (url: string, { headers }: RequestInit) => {
    asked.push({ url, headers })
    return answer()
  })
  runtime.showDocument = async (path) => void opened.push(fileName(path))
  runtime.savePicture = async (path) => void opened.push(fileName(path))
})
afterEach(() => {
  asked.length = opened.length = 0
  preview.value = undefined
})

const file = () => new Response('%PDF')
const none = () => new Response('', { status: 404 })
const offline = () => {
  throw new Error('offline')
}

/** Toasts stay for a while, so the cases without one come first. */
test.each<[string, () => Promise<void>, () => Response, string[], string | undefined]>([
  ['a contract opens as a PDF', () => openContract(7, 'preview'), file, ['contract.pdf'], undefined],
  ['a paper that is no picture', () => openPaper('/paper/7.docx'), file, ['7.docx'], undefined],
  ['a contract that is not there', () => openContract(7, 'preview'), none, [], '获取合同文件失败'],
  ['a contract without network', () => openContract(7, 'download', { failed: '下载文件失败' }), offline, [], '下载文件失败'],
  ['a paper that is gone', () => openPaper('/paper/7.docx', { refused: '下载失败' }), none, [], '下载失败'],
  ['a picture to keep', () => keepPaper('/paper/7.jpg'), file, ['7.jpg'], '已保存到相册'],
])('%s', async (_, act, give, files, said) => {
  answer = give
  // Both taps start before the first response, so the second finds a download under way and does
  // nothing. Otherwise the successful cases would list their file twice.
  await Promise.all([act(), act()])
  expect([opened, notice.value?.message]).toEqual([files, said])
})

test('employees do not send their token to an address that the company has written', async () => {
  answer = file
  // Lies below the service's own address, where a company's download does carry the token. An
  // address elsewhere would not show the difference between the two groups.
  const paper = `${globalData.apiBaseUri}/paper.pdf`
  for (const group_id of [1, 2]) {
    globalData.userinfo = { token: 'secret', group_id } as never
    await openPaper(paper)
    // A PDF is no picture, so this takes the same way as `openPaper`: two requests per group, four
    // in all.
    await keepPaper(paper)
  }
  expect(asked.map(({ headers }) => headers)).toEqual([undefined, undefined, { token: 'secret' }, { token: 'secret' }])
})

test('only the service gets the token, and a picture is shown without a download', async () => {
  answer = file
  globalData.userinfo = { token: 'secret', group_id: 2 } as never
  // The id has to be encoded, or its `&type=x` would become a parameter of its own.
  await openContract('7&type=x', 'preview')
  await openPaper('https://cdn.example/paper.jpg?x=1')
  await openPaper('https://cdn.example/paper.pdf')
  // Shortens only addresses with a `dedozoda` part. The other one stays whole, and has empty
  // headers although a company is signed in.
  expect(asked.map(({ url, headers }) => [url.replace(/^.*\/(?=dedozoda)/, ''), headers])).toEqual([
    ['dedozoda.contract/proxy_pdf?id=7%26type%3Dx&type=preview', { token: 'secret' }],
    ['https://cdn.example/paper.pdf', {}],
  ])
  expect(preview.value?.urls).toEqual(['https://cdn.example/paper.jpg?x=1'])
})
