/** Everything that has to hold before a change lands. Every step runs, so one report names all that is wrong. */
import { spawn } from 'node:child_process'
import { mkdtemp, readFile, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'

interface Tally {
  passed: number
  failed: number
}

/**
 * Never rejects, so a failing step can't stop the ones after it. A command that can't be started
 * gives false through 'error', and one ended by a signal has the code null, which isn't 0 either.
 */
function succeeds(command: string, args: string[]): Promise<boolean> {
  return new Promise((resolve) => {
    const child = spawn(command, args, { stdio: 'inherit' })
    child.once('error', () => resolve(false))
    child.once('exit', (code) => resolve(code === 0))
  })
}

/**
 * There are no counts to read here, so the whole command weighs as one in the total.
 */
async function check(name: string, command: string, args: string[]): Promise<Tally> {
  console.log(`\n── ${name}`)
  const passed = await succeeds(command, args)
  return passed ? { passed: 1, failed: 0 } : { passed: 0, failed: 1 }
}

/** A runner that fails without a failed test (a file that does not load, an unhandled rejection) counts as one failure. */
async function suite(name: string, reports: string, args: string[]): Promise<Tally> {
  console.log(`\n── ${name}`)
  // 'unit tests' becomes unit-tests.json, so each suite has its own report.
  const report = join(reports, `${name.replaceAll(' ', '-')}.json`)
  const passed = await succeeds('vitest', [
    'run',
    '--reporter=default',
    '--reporter=json',
    `--outputFile.json=${report}`,
    ...args,
  ])
  // Where no report was written, both counts are zero and the exit code alone decides.
  const counts = await readFile(report, 'utf8').then(
    (text) => JSON.parse(text) as { numPassedTests: number; numFailedTests: number },
    () => ({ numPassedTests: 0, numFailedTests: 0 }),
  )
  // No failed test but a failing exit gives 1; three failed tests stay 3, as the exit adds nothing
  // to them.
  return { passed: counts.numPassedTests, failed: Math.max(counts.numFailedTests, passed ? 0 : 1) }
}

const reports = await mkdtemp(join(tmpdir(), 'tembrel-test-'))
/**
 * Each step is awaited before the next begins, so their output, which goes straight to the
 * terminal, doesn't mix.
 */
const results = [
  await check('types of host and service', 'tsc', ['-p', 'tsconfig.json']),
  await check('types of the Studio', 'tsc', ['-p', 'tsconfig.web.json']),
  await check('lint', 'oxlint', ['-c', 'oxlint.config.mjs']),
  await check('format', 'oxfmt', ['--check']),
  await check('texts in every language', 'tsx', ['scripts/copy-missing.ts']),
  await suite('unit tests', reports, []),
  await suite('browser journeys', reports, ['-c', 'test/vitest.config.ts']),
]
await rm(reports, { recursive: true, force: true })

const total = (key: keyof Tally) => results.reduce((sum, result) => sum + result[key], 0)
console.log(`\n${total('passed')} passed, ${total('failed')} failed`)
process.exitCode = total('failed') === 0 ? 0 : 1
