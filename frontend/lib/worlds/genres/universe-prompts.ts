/** A pair of prompts. `{context}` stands for what the person is working on. */
export interface GenerationTemplate {
  name: string
  description: string
}

/** What is particular about the prompts of a genre. */
export interface GenreBrief {
  /** The genre as in "a … universe". */
  wording?: string
  /** What the name should do, separated by semicolons. */
  name: string
  /** By its heading, what a section asks for: `Label: hint`, separated by semicolons. */
  sections: Record<string, string>
}

/** Asks for a universe's name and for a long description of it. */
export function universeTemplate({ wording, name, sections }: GenreBrief): GenerationTemplate {
  const article = wording && /^[aeiou]/.test(wording) ? 'an' : 'a'
  const universe = [article, wording, 'universe'].filter(Boolean).join(' ')
  const described = Object.entries(sections).map(([heading, hints]) =>
    [`${heading.toUpperCase()}:`, ...hints.split('; ').map(bullet)].join('\n'),
  )
  return {
    name: [
      `Generate ${universe} name.`,
      ['The name should:', ...name.split('; ').map((aim) => `• ${aim}`)].join('\n'),
      'Context: {context}',
      'Return only the name, nothing else.',
    ].join('\n\n'),
    description: [
      `Create a description for ${universe}.`,
      ...described,
      mainElements,
      'Context: {context}',
    ].join('\n\n'),
  }
}

function bullet(line: string): string {
  const [label = '', hint = ''] = line.split(': ')
  return `• ${label}: [${hint}]`
}

const mainElements = `MAIN UNIVERSE ELEMENTS:
• Main characters: [5-10 characters, each with role, motivation and significance]
• Important places: [8-12 places, each with purpose, atmosphere and importance]
• Key items: [6-8 items, each with properties, history and relevance]`
