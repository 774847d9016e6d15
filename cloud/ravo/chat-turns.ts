const atWork = new Map<string, Promise<unknown>>()

/** Whether Ravo works on a reply in a chat. That ends with the service. */
export const isAtWorkIn = (chatId: string) => atWork.has(chatId)

/** Each chat answers one message after the other. */
export function inTurn<Reply>(chatId: string, answer: () => Promise<Reply>): Promise<Reply> {
  const former = atWork.get(chatId) ?? Promise.resolve()
  const work = former.then(answer)
  const settled = work.catch(() => undefined)
  atWork.set(chatId, settled)
  void settled.then(() => atWork.get(chatId) === settled && atWork.delete(chatId))
  return work
}
