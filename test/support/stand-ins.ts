import { chmodSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { vi } from 'vitest'

/** The desktop's own on Linux, then those of a Mac. */
const programs = ['xdg-open', 'zenity', 'open', 'osascript'] as const
type Program = (typeof programs)[number]

/**
 * Programs that stand first on PATH in place of the desktop's own. They write down what they are asked and
 * give the prepared answer.
 */
export function standInPrograms(folder: string) {
  const questionsOf = (program: Program) => join(folder, `${program}-questions`)
  const answer = join(folder, 'answer')
  const heard = { 'xdg-open': 0, zenity: 0, open: 0, osascript: 0 }

  mkdirSync(folder, { recursive: true })
  for (const program of programs) {
    const path = join(folder, program)
    writeFileSync(questionsOf(program), '')
    writeFileSync(path, programText(questionsOf(program), answer))
    chmodSync(path, 0o755)
  }

  const dialogs = {
    /** What dialogs answer from now on: a path, or nothing for a plain yes. */
    accept: (text = '') => writeFileSync(answer, JSON.stringify({ code: 0, text })),
    cancel: () => writeFileSync(answer, JSON.stringify({ code: 1, text: '' })),
  }
  dialogs.accept()

  return {
    folder,
    dialogs,
    /** The arguments of the next question to this program, as soon as it has come. */
    async question(program: Program, timeout = 10_000): Promise<string[]> {
      const index = heard[program]++
      return vi.waitFor(
        () => {
          const line = readFileSync(questionsOf(program), 'utf8').split('\n')[index]
          if (!line) throw new Error(`Nobody asked ${program}.`)
          return JSON.parse(line) as string[]
        },
        { timeout, interval: 20 },
      )
    },
  }
}

const programText = (questions: string, answer: string) => `#!${process.execPath}
const { appendFileSync, readFileSync } = require('node:fs')
appendFileSync(${JSON.stringify(questions)}, JSON.stringify(process.argv.slice(2)) + '\\n')
const { code, text } = JSON.parse(readFileSync(${JSON.stringify(answer)}, 'utf8'))
if (text) console.log(text)
process.exitCode = code
`
