import { Refusal } from '@/cloud/records/refusal'
import type { JoinKind } from '../compositions/stored-composition'
import type { EditOperation, Place } from './edit-operations'
import { anyMark, type MarkedText, markNames, type Named } from './name-marks'

/** A change with the words that ask for it. */
export interface PlannedStep {
  operation: EditOperation
  words: string
}

/**
 * What a person asks for, by a few rules: order, dissolves, hard cuts and removals. Whatever isn't understood whole is
 * refused whole. `named` is in the order of the film, `selected` is what "this" means.
 */
export function readInstruction(
  instruction: string,
  named: readonly Named[],
  selected: readonly string[],
): PlannedStep[] {
  const marked = markNames(instruction, [...named, ...endsOf(named)], selected)
  const clauses = marked.text.split(clauseEnd).flatMap((clause) => clause.trim() || [])
  if (clauses.length === 0) throw notPlanned()
  return clauses.flatMap((clause) => {
    const asked = clause.replace(politeness, '')
    const rule = rules.find(({ asks }) => asks.test(asked))
    if (!rule) throw notPlanned()
    const found = [...asked.matchAll(marks)].flatMap(([mark]) => meantBy(mark, marked, selected))
    const [, word = ''] = rule.asks.exec(asked) ?? []
    const words = asked.replace(marks, (mark) => `“${marked.meant(mark)[0]?.title ?? ''}”`)
    const kind = found[0]?.kind ?? 'item'
    const order = named.filter((one) => one.kind === kind).map(({ id }) => id)
    const ids = found.map(({ id }) => id)
    return rule.plan(ids, word.toLowerCase(), order, selected).map((operation) => ({
      operation: ofKind(operation, found),
      words,
    }))
  })
}

/** Both ends of the film, as one speaks of them. */
function endsOf(named: readonly Named[]): Named[] {
  const items = named.filter(({ kind }) => kind === 'item')
  const [first, last] = [items[0], items.at(-1)]
  return first && last
    ? [
        { ...first, title: 'the first shot' },
        { ...last, title: 'the last shot' },
      ]
    : []
}

export const invalidProposal = (message: string) => new Refusal(422, message, { error: 'invalid_proposal' })

/** The planner is there, and trying again changes nothing: only other words help. */
const notPlanned = () =>
  invalidProposal(
    'I didn’t understand this. I can order shots, join them by a dissolve, a hard cut, a match cut or a J-cut, let one stand longer, and remove it. Clips get shorter in a Cut.',
  )

/** All that are selected, or the one of that name: shots before scenes, and of several the selected one. */
function meantBy(mark: string, { meant }: MarkedText, selected: readonly string[]): readonly Named[] {
  const all = meant(mark)
  if (all.every(({ id }) => selected.includes(id))) return all
  const items = all.filter(({ kind }) => kind === 'item')
  const candidates = items.length > 0 ? items : all
  const one = candidates.length === 1 ? candidates[0] : candidates.find(({ id }) => selected.includes(id))
  if (!one) throw invalidProposal(`Several shots are called “${all[0]?.title}”. Select the one you mean.`)
  return [one]
}

/** Scenes move as a whole, among scenes. For all else, one speaks of shots. */
function ofKind(operation: EditOperation, found: readonly Named[]): EditOperation {
  const kinds = new Set(found.map(({ kind }) => kind))
  if (!kinds.has('section')) return operation
  if (operation.op !== 'move_item' || kinds.size > 1) {
    throw invalidProposal('Scenes can only be moved, before or after another scene.')
  }
  return { ...operation, op: 'move_section' }
}

const marks = new RegExp(anyMark, 'g')
const verbs =
  'let|hold|move|put|place|bring|swap|start|begin|open|end|close|finish|dissolve|add|make|use|cut|hard|remove|delete|drop|leave|take'
const clauseEnd = new RegExp(
  String.raw`[.;!?\n]+|,?\s+(?:and\s+)?then\s+|(?:,\s*(?:and\s+)?|\s+and\s+)(?=(?:also\s+)?(?:${verbs})\b)`,
  'i',
)
const politeness = /^(?:(?:please|ravo|can you|could you|let[’']s|now|also)[\s,]+)+/i

interface Rule {
  asks: RegExp
  /** `word` is what the pattern caught; `selected` is meant where nothing is named. */
  plan(
    ids: readonly string[],
    word: string,
    order: readonly string[],
    selected: readonly string[],
  ): EditOperation[]
}

const name = `(?:the )?(?:(?:shots?|scenes?|items?) )?${anyMark}(?: (?:shots?|scenes?))?`
const asks = (pattern: string) => new RegExp(`^(?:${pattern.replaceAll('NAME', name)})$`, 'i')

const moves = (ids: readonly string[], place: Place): EditOperation[] =>
  ids.map((id) => ({ op: 'move_item', id, place }))

const joins =
  (op: JoinKind) =>
  ([from = '', to = '']: readonly string[]): EditOperation[] => [{ op, from, to }]

/** Between two that are named or selected, or from one of them to what follows it. */
const joinsHere =
  (op: JoinKind): Rule['plan'] =>
  (ids, _word, order, selected) => {
    const chosen = ids.length > 0 ? ids : order.filter((id) => selected.includes(id))
    const [from = '', to = order[order.indexOf(from) + 1]] = chosen
    if (!from) throw invalidProposal('Select the shot before the cut, and ask again.')
    if (!to) throw invalidProposal('No shot follows this one.')
    return [{ op, from, to }]
  }

/** How long a last picture stands so that one can take it in. */
const breath = 2

const rules: readonly Rule[] = [
  {
    asks: asks(
      '(?:use|make|add|put) (?:an? )?match[- ]cut(?: here| (?:from |between |after )?NAME(?: (?:to|and|into) NAME)?)?',
    ),
    plan: joinsHere('match_cut'),
  },
  {
    asks: asks(
      '(?:bring|let|start) the next line (?:come )?in before the cut|(?:use|make|add|put) (?:an? )?j[- ]cut(?: here| (?:from |between |after )?NAME(?: (?:to|and|into) NAME)?)?',
    ),
    plan: joinsHere('j_cut'),
  },
  {
    asks: asks(
      '(?:let|make) (?:the (?:ending|end|last shot)|NAME) (?:breathe|linger|last longer)|hold (?:the (?:ending|end|last shot)|NAME)(?: longer)?',
    ),
    plan: ([id], _word, order) => [{ op: 'hold_item', id: id ?? order.at(-1) ?? '', seconds: breath }],
  },
  {
    asks: asks(
      '(?:move|put|place|bring) NAME (?:to )?(?:right |directly |just )?(before|in front of|ahead of|after|behind) NAME',
    ),
    plan([...ids], word) {
      const beside = ids.pop() ?? ''
      return moves(ids, word === 'after' || word === 'behind' ? { after: beside } : { before: beside })
    },
  },
  {
    asks: asks(
      '(?:move|put|place|bring) NAME (?:to |at )?(?:the )?(?:very )?(first|start|beginning|front|last|end)(?: of the (?:film|movie))?',
    ),
    plan: (ids, word) => moves(ids, word === 'last' || word === 'end' ? 'last' : 'first'),
  },
  {
    asks: asks('(start|begin|open|end|close|finish)(?: the (?:film|movie))? (?:with|on) NAME'),
    plan: (ids, word) => moves(ids, ['start', 'begin', 'open'].includes(word) ? 'first' : 'last'),
  },
  { asks: asks('swap NAME (?:and|with) NAME'), plan: (ids, _word, order) => swap(ids, order) },
  {
    asks: asks(
      '(?:(?:add|make|use|put) )?(?:a )?(?:cross[- ]?)?dissolve(?: from| between)? NAME (?:in)?(?:to|and|with) NAME',
    ),
    plan: joins('dissolve'),
  },
  {
    asks: asks(
      '(?:(?:add|make|use|put) )?(?:a )?(?:(?:hard|straight) )?cut(?: hard| straight)?(?: from| between)? NAME (?:hard |straight )?(?:in)?(?:to|and) NAME',
    ),
    plan: joins('hard_cut'),
  },
  {
    asks: asks('(?:remove|delete|drop|leave out|take out|cut out|cut) NAME(?:(?:, and |, | and )NAME)*'),
    plan: (ids) => ids.map((id) => ({ op: 'remove_item', id })),
  },
]

/** The later one goes before the earlier one, and that one to where the later one stood. */
function swap(ids: readonly string[], order: readonly string[]): EditOperation[] {
  const [earlier = '', later = ''] = ids.toSorted((one, other) => order.indexOf(one) - order.indexOf(other))
  const between = order[order.indexOf(later) - 1] ?? ''
  const first = moves([later], { before: earlier })
  return between === earlier ? first : [...first, ...moves([earlier], { after: between })]
}
