/** What a conversation is called until its first message gives it a name. The service stores it like this. */
export const NEW_CONVERSATION = 'New Conversation'

const longest = 30

/** A conversation is named after its first message. */
export function titleFromMessage(message: string): string {
  if (message.length <= longest) return message
  // Half of an emoji would show as "�".
  return `${message.slice(0, longest - 3).replace(/[\uD800-\uDBFF]$/, '')}...`
}

export function conversationName(
  conversation: { title?: string | null } | undefined,
  copy: (text: string) => string,
): string {
  const title = conversation?.title?.trim()
  return title && title !== NEW_CONVERSATION ? title : copy('New conversation')
}
