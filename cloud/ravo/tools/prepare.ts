import { Refusal } from '@/cloud/records/refusal'
import type { Fields } from '@/cloud/records/store'
import { AskBack } from '../ask-back'
import type { Hands } from '../hands'
import { type ToolName, tools } from './all-tools'
import type { Tool } from './tool'

/** Has something prepared that the person applies. What can't be prepared is no failed step: the reply says why. */
export async function prepare(hands: Hands, name: ToolName, fields: Fields, label: string): Promise<Fields> {
  const { type, entity, done, result }: Tool = tools[name]
  const answer = await hands.ask(name, fields).catch((refusal: unknown) => {
    throw refusal instanceof Refusal && refusal.status === 422 ? new AskBack(refusal.message) : refusal
  })
  const data = result ? result(answer, fields) : answer
  await hands.step({ type, entity, label }, () => ({ message: done(answer, fields), data }))
  return data
}
