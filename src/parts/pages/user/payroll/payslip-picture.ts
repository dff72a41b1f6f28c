/** The picture of a payslip that the employee signs. */
import { drawPaper } from '@/platform/paper'
import { todayDate } from '@/records/dates'

export interface PicturedPayslip {
  company: string
  period: string
  actual_amount: string
  base_salary: string
  hasItems: boolean
  groups: readonly { title: string; sign: string; colour: string; items: PicturedItem[] }[]
}
interface PicturedItem {
  label: string
  amount: string
  /** What is paid of the amount; empty or false if all of it. */
  part: string | false
}

const [WIDTH, LEFT, RIGHT] = [750, 40, 710]
const GREY = '#E8E8E8'
/** The rows of the picture with their y positions, the position of the last one, and the picture's height. */
export function layOut({ hasItems, groups, base_salary }: PicturedPayslip) {
  let y = 120
  const rows: { y: number; label: string; amount?: string; colour?: string }[] = []
  for (const { title, sign, colour, items } of groups.filter(({ items }) => items.length)) {
    rows.push({ y: (y += 35), label: title })
    for (const { label, amount, part } of items)
      rows.push({ y: (y += 32), label: part ? `${label}（按出勤天数计 ¥${part}）` : label, amount: `${sign}¥${amount}`, colour })
  }
  if (!hasItems) rows.push({ y: (y += 35), label: '基本工资', amount: `¥${base_salary}`, colour: '#333' })
  return { rows, end: y, height: y + 285 }
}

/** Resolves to the path of the picture; rejects if it can't be drawn. */
export function generatePayrollImage(payslip: PicturedPayslip, signature: string): Promise<string> {
  const { rows, end, height } = layOut(payslip)
  return drawPaper({ width: WIDTH, height, signature, name: 'payslip.png' }, ({ fill, write, sign }) => {
    write(`${payslip.company} 工资单`, WIDTH / 2, 50, 32, '#333', 'center')
    write(`结算周期：${payslip.period}`, WIDTH / 2, 90, 22, '#999', 'center')
    fill(GREY, LEFT, 120, RIGHT - LEFT, 1)
    for (const { y, label, amount, colour = '' } of rows) {
      if (amount === undefined) write(label, LEFT, y, 20, '#999')
      else {
        write(label, LEFT, y, 22, '#333')
        write(amount, RIGHT, y, 22, colour, 'right')
      }
    }
    fill(GREY, LEFT, end + 30, RIGHT - LEFT, 1)
    write('实发金额', LEFT, end + 70, 24, '#333')
    write(`¥${payslip.actual_amount}`, RIGHT, end + 70, 32, '#1890FF', 'right')
    write(`确认日期：${todayDate()}`, LEFT, end + 115, 18, '#999')
    write('员工签名：', 510, end + 125, 16, '#999')
    sign(510, end + 130, 200, 100)
    write('本工资单经员工本人签名确认', WIDTH / 2, end + 265, 16, '#CCC', 'center')
  })
}
