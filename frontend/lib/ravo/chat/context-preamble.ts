const beginning = 'Current context:'

/** What a person has written, without the description of their page that was sent in front of it. */
export function stripContextPreamble(content: string): string {
  const end = content.startsWith(beginning) ? content.indexOf('\n\n') : -1
  const written = end < 0 ? '' : content.slice(end + 2)
  return written.trim() ? written : content
}
