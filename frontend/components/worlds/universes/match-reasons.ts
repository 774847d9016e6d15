/** Why an asset was found, in a few words: of "tag:Rainy" the second part says it. */
export function matchReasonText(reasons: readonly string[] = []): string {
  const words = new Map<string, string>()
  for (const reason of reasons) {
    const word = reason.slice(reason.indexOf(':') + 1).trim()
    if (word && !words.has(word.toLowerCase())) words.set(word.toLowerCase(), word)
  }
  return [...words.values()].slice(0, 2).join(' • ')
}
