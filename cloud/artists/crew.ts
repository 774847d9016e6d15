import { type ChildProcess, fork } from 'node:child_process'
import { createRequire } from 'node:module'
import { constants, setPriority } from 'node:os'
import { basename } from 'node:path'
import { fileURLToPath, pathToFileURL } from 'node:url'
import type { Answer, Skills } from './crew-member'
import { createWaitingLine } from './waiting-line'

const idleTime = 60_000

interface Member {
  process: ChildProcess
  leave?: NodeJS.Timeout
}

/**
 * Up to `most` processes that run the module `trade` of `cloud/`, so that the service's only thread stays free and
 * cancelled work really ends. Gives the function that has one of them work.
 */
export function crew<Trade extends Skills>(trade: string, most: number) {
  const idle: Member[] = []
  const line = createWaitingLine()
  let present = 0

  async function findMember(turn: number, signal?: AbortSignal): Promise<Member> {
    signal?.throwIfAborted()
    const member = idle.pop() ?? (present < most ? hire() : undefined)
    if (member) return member
    await line.wait(turn, signal)
    return findMember(turn, signal)
  }

  function hire(): Member {
    const child = startProcess(trade)
    const member = { process: child }
    present++
    const leave = () => {
      child.off('exit', leave).off('error', leave)
      present--
      dismiss(member)
      line.callNext()
    }
    // One that can't be started tells only of an error. Errors that come later, unheard, would end the service.
    child.on('exit', leave).on('error', leave)
    child.on('error', () => undefined)
    return member
  }

  function dismiss(member: Member): void {
    const place = idle.indexOf(member)
    if (place >= 0) idle.splice(place, 1)
    member.process.kill('SIGKILL')
  }

  return async <Name extends keyof Trade>(
    name: Name,
    order: Parameters<Trade[Name]>[0],
    signal?: AbortSignal,
    onProgress?: (share: number) => void,
  ): Promise<Awaited<ReturnType<Trade[Name]>>> => {
    const turn = line.takeTurn(signal)
    const member = await findMember(turn, signal)
    line.begin(turn)
    clearTimeout(member.leave)
    try {
      return (await ask(member.process, { name, order }, signal, onProgress)) as never
    } finally {
      if (member.process.connected && !member.process.killed) {
        member.leave = setTimeout(() => dismiss(member), idleTime).unref()
        idle.push(member)
      }
      line.callNext()
    }
  }
}

function startProcess(trade: string): ChildProcess {
  const isBuilt = import.meta.url.endsWith('.js')
  // The built ones lie beside each other.
  const program = isBuilt ? `${basename(trade)}.js` : `../${trade}.ts`
  const child = fork(fileURLToPath(new URL(program, import.meta.url)), {
    execArgv: isBuilt ? ['--enable-source-maps'] : ['--import', sourceLoader()],
    cwd: fileURLToPath(new URL('../..', import.meta.url)),
    serialization: 'advanced',
  })
  // Whoever uses the Studio meanwhile comes first.
  if (child.pid) setPriority(child.pid, constants.priority.PRIORITY_BELOW_NORMAL)
  rest(child)
  return child
}

/** Only the sources need it: the built service does without. */
function sourceLoader(): string {
  return pathToFileURL(createRequire(import.meta.url).resolve('tsx')).href
}

/** An idle process doesn't keep the service from ending. */
function rest(child: ChildProcess): void {
  child.unref()
  child.channel?.unref()
}

function ask(
  child: ChildProcess,
  task: object,
  signal?: AbortSignal,
  onProgress?: (share: number) => void,
): Promise<unknown> {
  return new Promise((resolve, reject) => {
    const stop = () => child.kill('SIGKILL')
    const finish = (settle: () => void) => {
      signal?.removeEventListener('abort', stop)
      child.off('message', answer).off('exit', gone).off('error', gone)
      rest(child)
      settle()
    }
    const answer = ({ progress, result, error }: Answer) => {
      if (progress !== undefined) onProgress?.(progress)
      else finish(() => (error === undefined ? resolve(result) : reject(new Error(error))))
    }
    const gone = () =>
      finish(() => reject((signal?.reason as Error | undefined) ?? new Error('The work broke off.')))
    child.ref()
    child.channel?.ref()
    child.on('message', answer).on('exit', gone).on('error', gone)
    signal?.addEventListener('abort', stop)
    child.send(task)
  })
}
