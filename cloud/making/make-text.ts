export interface TextOrder {
  kind: 'name' | 'description' | 'title' | 'content'
  /** What is asked for, together with the names and facts that it is about. */
  context: string
  genre?: string
  /** Says the form of the answer: scene scripts as "# Panel N:" blocks, JSON of a schema. */
  systemPrompt?: string
  /** Earlier turns of a talk, the newest last. */
  messages?: readonly { role: string; content: string }[]
  /** Another seed gives another wording. */
  seed: number
}

export function makeText({ kind, context }: TextOrder): string {
  const words = context.split(/\s+/).filter(Boolean)
  return kind === 'name' || kind === 'title' ? words.slice(-2).join(' ') : context.trim()
}
