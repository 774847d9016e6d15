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
const beginsLabel = /[\n.;·•|][\s*•>_+-]*$/

/** What stands behind labels such as "Hair:", by field. It ends with the line, or where the next label begins. */
export function labelledValues(fields: readonly string[], lore: string): Map<string, string> {
  const fieldOf = new Map(
    fields.flatMap((field) =>
      [field.replaceAll('_', ' '), ...(otherLabels[field] ?? [])].map((name) => [name, field] as const),
    ),
  )
  const label = new RegExp(String.raw`(${[...fieldOf.keys()].join('|')})[*_]*\s*:`, 'gi')
  const text = `\n${lore.replace(/[^\S\n]+/g, ' ')}`
  const found = [...text.matchAll(label)].filter(({ index }) =>
    beginsLabel.test(text.slice(Math.max(0, index - 12), index)),
  )
  const values = new Map<string, string>()
  for (const [index, match] of found.entries()) {
    const field = fieldOf.get((match[1] ?? '').toLowerCase())
    const [line = ''] = text.slice(match.index + match[0].length, found[index + 1]?.index).split('\n')
    const value = line
      .replace(/[*_`]+/g, '')
      .replace(/[\s.;·•|]+$/, '')
      .trim()
    if (field && value && !values.has(field)) values.set(field, value)
  }
  return values
}
