/** What people write before the colon, beside the field's own name. */
const otherLabels: Record<string, string[]> = {
  age_range: ['age'],
  affiliation: ['faction'],
  clothing: ['clothes', 'outfit', 'wearing'],
  color_palette: ['colors', 'colours', 'palette'],
  fear: ['fears', 'afraid of'],
  hair: ['hair/fur'],
  motivation: ['goal', 'wants'],
  notable_features: ['features'],
  occupation: ['job', 'profession'],
  physical_description: ['appearance', 'looks'],
  rules_summary: ['rules'],
  size_scale: ['size'],
  skin_tone: ['skin'],
  speech_style: ['speech'],
}

/** A label begins a line, a point of a list or a sentence. */
const beginsLabel = /[\n.。;·•|][\s*•>_+-]*$/

/** The next sentence after a value that stands in the middle of a paragraph. */
const nextSentence = /[.!?]\s+\p{Lu}.*|。.*/u

/**
 * What stands behind labels such as "Hair:", by field. It ends with the line, or where the next label begins.
 * @param names How the form calls each field, in every language.
 */
export function labelledValues(names: ReadonlyMap<string, readonly string[]>, lore: string) {
  const fieldOf = new Map<string, string>()
  for (const [field, shown] of names) {
    for (const name of [field.replaceAll('_', ' '), ...(otherLabels[field] ?? []), ...shown]) {
      const known = name.toLowerCase()
      if (!fieldOf.has(known)) fieldOf.set(known, field)
    }
  }
  const known = [...fieldOf.keys()].map((name) => name.replace(/[^\p{L}\p{N} ]/gu, String.raw`\$&`))
  const label = new RegExp(String.raw`(${known.join('|')})[*_]*\s*[:：]`, 'gi')
  const text = `\n${lore.replace(/[^\S\n]+/g, ' ')}`
  const found = [...text.matchAll(label)].flatMap((match) => {
    const [start] = beginsLabel.exec(text.slice(Math.max(0, match.index - 12), match.index)) ?? []
    return start ? [{ match, isWithinLine: /^[.。;]/.test(start) && !start.includes('\n') }] : []
  })
  const values = new Map<string, string>()
  for (const [index, { match, isWithinLine }] of found.entries()) {
    const field = fieldOf.get((match[1] ?? '').toLowerCase())
    const [line = ''] = text.slice(match.index + match[0].length, found[index + 1]?.match.index).split('\n')
    const value = (isWithinLine ? line.replace(nextSentence, '') : line)
      .replace(/[*_`]+/g, '')
      .replace(/[\s.。;·•|]+$/, '')
      .trim()
    if (field && value && !values.has(field)) values.set(field, value)
  }
  return values
}
