/** Words that can stand where a noun does, but name nothing that a title could be about. */
const nameless = new Set(
  `age bit case course deal dozen else end fact few first half kind last least less little lot matter moment more most much name
  next one only other others own part past person place point present rest right same second side sort such them thing things third
  this that time times way ways what which while whole whom whose why year years`.split(/\s+/),
)

/**
 * "The lantern," or "her fear of water.": one word after an article, and nothing behind it that it could belong to.
 * Longer groups may hold verbs, as in "the keeper waits".
 */
const standsAlone =
  /(?<!\p{L})(?:[Tt]he|[Aa]n?|[Hh]is|[Ii]ts|[Tt]heir|[Oo]ur|[Yy]our|[Mm]y|[Ee]very|[Ee]ach|[Nn]o|of) (\p{Ll}{3,})(?=[,.;:!?)"”…—]|\s*$| (?:of|in|on|at|to|from|with|without|for|by|and|or|but|is|was|are|were|has|had|that|which|who|where|when|under|over|into|beneath|behind|between|through|across|beyond|near|until|before|after|because|while|as|if|than|waits|burns|goes|comes)(?!\p{L}))/gmu

/** What a text tells of, found where English puts its nouns; the most often named first. */
export function nounsIn(text: string): string[] {
  const counts = new Map<string, number>()
  for (const [, word = ''] of text.matchAll(standsAlone)) {
    if (!nameless.has(word) && !/(?:ly|ing|ed)$/.test(word)) counts.set(word, (counts.get(word) ?? 0) + 1)
  }
  return [...counts].sort((a, b) => b[1] - a[1] || b[0].length - a[0].length).map(([word]) => word)
}
