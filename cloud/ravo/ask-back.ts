/** Thrown when a task can't go on before the person has said more. The message is what Ravo asks. */
export class AskBack extends Error {
  constructor(
    question: string,
    /** What the next message may be the answer to: a name or a kind for something new, or one of several records. */
    readonly asksFor?: 'name' | 'kind' | 'record',
    /** The words that were unclear. The answer takes their place. */
    readonly unclear?: string,
  ) {
    super(question)
  }
}

export const askForUniverse = () =>
  new AskBack('About which universe? Name it, or choose it below the message and ask me again.', 'record')
