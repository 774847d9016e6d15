import type { AgentAction, AgentStreamEvent } from '@/frontend/lib/ravo/chat/agent-records'
import { asRefusal, Refusal } from '../records/refusal'
import { sentText } from '../records/sent-values'
import type { Fields } from '../records/store'
import type { Call } from '../requests/family'
import { type ToolName, tools } from './tools/all-tools'
import type { Tool } from './tools/tool'

/** What a step is, before it is done. */
export type Step = Required<Pick<AgentAction, 'type' | 'entity' | 'label'>>

/** What came of it. */
export interface StepResult {
  /** A sentence for the person. */
  message: string
  data?: unknown
}

/** Thrown when a step has failed. It is among the steps already, with the sentence that says why. */
export class StepFailure extends Error {}

/** What a task has done and settled already. The same question takes the same steps, so each is known by its place. */
export interface FinishedWork {
  steps?: Record<number, AgentAction>
  decisions?: unknown[]
}

/** Carries out what a rule decides, step by step before the person's eyes. */
export class Hands {
  readonly actions: AgentAction[] = []
  readonly #tell: (event: AgentStreamEvent) => void
  readonly #finished: Required<FinishedWork>
  readonly #keep: (finished: FinishedWork) => void
  #decided = 0

  constructor(
    readonly call: Call,
    {
      tell,
      finished,
      keep,
    }: {
      tell: (event: AgentStreamEvent) => void
      /** What was done before the task broke off. */
      finished: FinishedWork
      keep: (finished: FinishedWork) => void
    },
  ) {
    this.#tell = tell
    this.#finished = { steps: { ...finished.steps }, decisions: [...(finished.decisions ?? [])] }
    this.#keep = keep
  }

  /** Says what goes on, in place of what was said last. */
  say(message: string): void {
    this.#tell({ type: 'commentary', data: { message } })
  }

  /**
   * Settles something as plain data, such as whom a name means. It holds when the task goes on after it broke off: by
   * then, a finished step may have changed that name.
   */
  decide<Decision>(work: () => Decision): Decision {
    const { decisions } = this.#finished
    const place = this.#decided++
    if (place < decisions.length) return decisions[place] as Decision
    const decision = work()
    decisions.push(decision)
    return decision
  }

  /** Does a step, unless it was done before the task broke off. */
  async step(step: Step, work: () => StepResult | Promise<StepResult>): Promise<AgentAction> {
    const index = this.actions.length
    const known = this.#finished.steps[index]
    if (known) {
      this.actions.push(known)
      return known
    }
    this.#tell({ type: 'action_start', data: { index, ...step } })
    const action: AgentAction = { index, ...step, ...(await this.#attempt(work)) }
    this.actions.push(action)
    this.#tell({ type: 'action_end', data: action })
    if (!action.success) throw new StepFailure(action.message)
    this.#finished.steps[index] = action
    this.#keep(this.#finished)
    return action
  }

  async #attempt(work: () => StepResult | Promise<StepResult>): Promise<Partial<AgentAction>> {
    try {
      return { success: true, ...(await work()) }
    } catch (failure) {
      return { success: false, message: asRefusal(failure).message }
    }
  }

  /** Uses a tool as a step. Gives the record that it answers with. */
  async use(name: ToolName, fields: Fields, label: string): Promise<Fields> {
    const { type, entity, done, result }: Tool = tools[name]
    const { data } = await this.step({ type, entity, label }, async () => {
      const answer = await this.ask(name, fields)
      return { message: done(answer, fields), data: result ? result(answer, fields) : answer }
    })
    return data as Fields
  }

  /** Uses a tool without showing it. It goes through the service's own routes, so that their rules and prices hold. */
  async ask(name: ToolName, fields: Fields): Promise<Fields> {
    const { method, path, body } = tools[name].request(fields)
    return this.request(method, path, body)
  }

  async request(method: 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE', path: string, body?: Fields) {
    const { server, headers } = this.call.request
    const answer = await server.inject({
      method,
      url: `/api${path}`,
      headers: { host: headers.host, cookie: headers.cookie },
      ...(body && { payload: body }),
    })
    const isJson = answer.headers['content-type']?.toString().includes('json')
    const result: Fields = isJson ? answer.json() : {}
    if (answer.statusCode >= 400) {
      // Where credits are missing, only the details tell how many.
      const said = (answer.statusCode === 402 && sentText(result.details)) || sentText(result.message)
      throw new Refusal(answer.statusCode, said || answer.body)
    }
    return result
  }
}
