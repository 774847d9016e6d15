/** Whether a message was sent by choosing a model. It tells nothing that a person wants to read. */
export function isModelChoiceReply(text: string): boolean {
  const written = text.toLowerCase()
  const hasJson = ['```json', '"type":"generate"', '"type": "generate"'].some((mark) =>
    written.includes(mark),
  )
  return hasJson && ['use model:', 'continue', 'pending'].every((word) => written.includes(word))
}
