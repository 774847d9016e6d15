import type { EntityKind, KnownRecord } from './known-world'

/** A request for a text, taken apart. */
export interface Assignment {
  /** What a person typed. */
  wish: string
  /** The text as it stands, to which that applies. */
  text: string
  /** A template that was picked: its task, and the rules below. */
  task: string
  rules: readonly string[]
  /** Only a part of a text is shown, and what comes back takes its place. */
  isSelection: boolean
  /** Nobody knows where the wish ends and the text begins: both may have been typed. */
  isLoose?: boolean
  /** What a person's own template takes in: it tells about the world, and isn't the text. */
  context?: string
}

const selection =
  /Selected text to rewrite: "([\s\S]*?)"\n\nFull document context:[\s\S]*?\n\nInstruction:\n([\s\S]*)$/
const whole = /Current content: "([\s\S]*?)"\n\nInstruction:\n([\s\S]*)$/

/** @param about What the request is made for. Its lore stands below the wish. */
export function readAssignment(context: string, about?: KnownRecord): Assignment {
  const [, selected, change = ''] = selection.exec(context) ?? []
  if (selected !== undefined)
    return { ...readTyped(change), text: selected, isSelection: true, isLoose: false }
  const [, content, wish = ''] = whole.exec(context) ?? []
  if (content !== undefined) {
    const typed = readTyped(wish)
    return { ...typed, text: content.trim() || typed.text, isLoose: false }
  }
  const lore = about?.story.trim()
  const isBelow = lore && context.trim().endsWith(lore)
  if (isBelow) {
    const typed = context.trim().slice(0, -lore.length).trim()
    return { ...readTyped(typed), text: lore, isLoose: false }
  }
  return readTyped(context)
}

/** A wish comes first, and what the page knows below it. Templates say where that stands. */
function readTyped(typed: string): Assignment {
  const lines = typed.trim().split('\n')
  const isTemplate = /^(?:• |Return only |Context: )/m.test(typed)
  if (!isTemplate) {
    const [wish = '', ...text] = typed.trim().split(/\n\s*\n/)
    return { wish, text: text.join('\n\n'), task: '', rules: [], isSelection: false, isLoose: true }
  }
  // What stands behind may hold such lines of its own.
  const [rules = '', ...context] = typed.split(/^(Context: ?)/m)
  const told = context.slice(1).join('')
  if (!/^(?:• |Return only )/m.test(typed)) {
    const [wish = '', ...own] = rules.trim().split('\n')
    return { wish, text: '', task: '', rules: own, isSelection: false, context: told.trim() }
  }
  return {
    wish: '',
    text: told.replace(/\n\n(?:Return only|Write a complete scene of) .*$/, '').trim(),
    task: lines[0] ?? '',
    rules: rules
      .split('\n')
      .filter((line) => line.startsWith('• '))
      .map((line) => line.slice(2)),
    isSelection: false,
  }
}

/** What a template, or a wish, says that it is about. */
export function kindNamedIn(words: string): EntityKind | undefined {
  const [, kind = ''] =
    /\b(?:this|an?|the)(?: \w+){0,2} (character|place|location|item|object|universe|world)\b/i.exec(words) ??
    []
  return (
    ({ location: 'place', object: 'item', world: 'universe' } as const)[kind.toLowerCase()] ??
    (kind ? (kind.toLowerCase() as EntityKind) : undefined)
  )
}
