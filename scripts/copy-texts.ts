import { parseSync, Visitor, type ESTree } from 'vite'

interface SourceFile {
  path: string
  code: string
}

export interface FoundText {
  text: string
  /** Each as `file:line`. */
  places: string[]
}

interface Use {
  text: string
  place: string
}

/**
 * Finds the English texts that reach the translator: `certain` are written in the call itself or marked
 * with `text('…')`. Where a call names a table, a member or a function, as `copy(option.label)` does,
 * every other text written down under that name is `likely`; `unknown` are the calls whose name holds none.
 */
export function findTexts(files: SourceFile[]) {
  const certain: Use[] = []
  const calls: { name: string; place: string }[] = []
  const held = new Map<string, Use[]>()

  for (const { path, code } of files) {
    const placeOf = (start: number) => `${path}:${code.slice(0, start).split('\n').length}`
    const literals: { text: string; start: number }[] = []
    const holders: { name: string; start: number; end: number }[] = []
    const hold = (name: ESTree.Node | null, value: ESTree.Node | null) => {
      if (name && value) holders.push({ name: nameOf(name) ?? '', start: value.start, end: value.end })
    }

    let marksTexts = false
    const isMark = (callee: ESTree.Node) =>
      marksTexts && callee.type === 'Identifier' && callee.name === 'text'

    new Visitor({
      ImportDeclaration({ source }) {
        marksTexts ||= source.value.endsWith('/language/text')
      },
      CallExpression({ callee, arguments: [argument] }) {
        if (!argument || !(isTranslator(callee) || isMark(callee))) return
        for (const node of outcomes(argument)) {
          const place = placeOf(node.start)
          if (isText(node)) certain.push({ text: node.value, place })
          else calls.push({ name: nameOf(node) ?? code.slice(node.start, node.end), place })
        }
      },
      Literal(node) {
        if (isText(node) && looksShown(node.value)) literals.push({ text: node.value, start: node.start })
      },
      Property: ({ key, value }) => hold(key, value),
      VariableDeclarator: ({ id, init }) => hold(id, init),
      FunctionDeclaration: ({ id, body }) => hold(id, body),
      AssignmentPattern: ({ left, right }) => hold(left, right),
      JSXAttribute: ({ name, value }) => hold(name, value),
    }).visit(parseSync(path, code).program)

    for (const { name, start, end } of holders) {
      const within = literals.filter((literal) => literal.start >= start && literal.start < end)
      const texts = within.map((literal) => ({ text: literal.text, place: placeOf(literal.start) }))
      held.set(name, [...(held.get(name) ?? []), ...texts])
    }
  }

  const marked = new Set(certain.map(({ text }) => text))
  const guesses = calls.flatMap(({ name }) => held.get(name) ?? [])
  return {
    certain: withPlaces(certain),
    likely: withPlaces(guesses.filter(({ text }) => !marked.has(text))),
    unknown: calls.filter(({ name }) => !held.get(name)?.length),
  }
}

function withPlaces(uses: Use[]): FoundText[] {
  const placesOf = new Map<string, Set<string>>()
  for (const { text, place } of uses) placesOf.set(text, (placesOf.get(text) ?? new Set()).add(place))
  return Array.from(placesOf, ([text, places]) => ({ text, places: [...places] }))
}

/** By custom the translator is called `copy` wherever it is used. */
function isTranslator(callee: ESTree.Node) {
  return nameOf(callee) === 'copy' || nameOf(callee) === 'englishTranslator'
}

/** What an expression can come to: a choice comes to each of its branches. */
function outcomes(node: ESTree.Node): ESTree.Node[] {
  if (node.type === 'ConditionalExpression') return [node.consequent, node.alternate].flatMap(outcomes)
  if (node.type === 'LogicalExpression') return [node.left, node.right].flatMap(outcomes)
  return [node]
}

function nameOf(node: ESTree.Node): string | undefined {
  if (node.type === 'Identifier' || node.type === 'JSXIdentifier') return node.name
  if (node.type === 'CallExpression') return nameOf(node.callee)
  if (node.type === 'MemberExpression') return nameOf(node.computed ? node.object : node.property)
  return isText(node) ? node.value : undefined
}

function isText(node: ESTree.Node): node is ESTree.StringLiteral {
  return node.type === 'Literal' && typeof node.value === 'string'
}

/** Ids and class names stand in the same tables; what people read begins with a capital or holds a space. */
function looksShown(text: string) {
  return /^[^a-z]*[A-Z0-9]/.test(text) || /\S /.test(text)
}
