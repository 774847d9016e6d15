import { parse, postprocess, preprocess, type Options } from 'micromark'
import { characterEscape, codeFenced, headingAtx, list, setextUnderline } from 'micromark-core-commonmark'
import { gfmTable } from 'micromark-extension-gfm-table'

type Construct = typeof codeFenced
type Extension = NonNullable<Options['extensions']>[number]

/** What markdown knows beside the Studio's formatting. In people's texts these signs are words. */
const disabled = [
  // "[Mara]: hello" is a line of dialogue, and "[^1]" part of a text.
  'definition',
  'gfmFootnoteDefinition',
  'gfmFootnoteCall',
  // "She said <sigh>" is no markup.
  'htmlFlow',
  'htmlText',
  // Whoever begins a line with blanks moves it to the right.
  'codeIndented',
  // "¯\_(ツ)_/¯" keeps its arm.
  'characterEscape',
  'hardBreakEscape',
  'characterReference',
  // Those below replace them.
  'codeFenced',
  'headingAtx',
  'setextUnderline',
  'table',
]

/**
 * How the Studio reads markdown, in the editor and on every page alike: whatever is no formatting of the editor stands
 * there as it was typed.
 */
export function writtenMarkdown(markdown: string): Extension {
  const openFences = new Set<number>()
  const extension = constructs(openFences)
  // What follows an open fence is read anew, and may hold another one.
  while (/```/.test(markdown)) {
    const found = findOpenFences(markdown, extension)
    if (found.length === 0) break
    for (const line of found) openFences.add(line)
  }
  return extension
}

function findOpenFences(markdown: string, extension: Extension): number[] {
  const read = parse({ extensions: [extension] }).document()
  const fences: { line: number; count: number }[] = []
  for (const [way, { type, start }] of postprocess(read.write(preprocess()(markdown, undefined, true)))) {
    if (way !== 'enter') continue
    const last = fences.at(-1)
    if (type === 'codeFenced') fences.push({ line: start.line, count: 0 })
    else if (type === 'codeFencedFence' && last) last.count++
  }
  return fences.filter(({ count }) => count < 2).map(({ line }) => line)
}

function constructs(openFences: Set<number>): Extension {
  const tableLines = new Set<number>()
  return {
    disable: { null: disabled },
    document: Object.fromEntries(Array.from({ length: 10 }, (_, digit) => [48 + digit, countingList])),
    flow: {
      // "###" alone parts two scenes.
      35: onLines(headingAtx, (line) => /[^#\s]/.test(line)),
      45: onLines(setextUnderline, isUnderline),
      61: onLines(setextUnderline, isUnderline),
      // Only backticks that are closed again, and name a language at most, mark code.
      96: onLines(codeFenced, (line, number) => /^`+\s*\S*\s*$/.test(line) && !openFences.has(number)),
      null: wideTable(tableLines),
    },
    text: {
      92: [
        // Only there it marks a sign, one that would end the cell.
        onLines(characterEscape, (rest, line) => tableLines.has(line) && /^\\[\\|]/.test(rest)),
        backslash,
      ],
    },
  }
}

const isUnderline = (line: string) => /^(?:={3,}|-{3,})\s*$/.test(line)

/** A construct that begins on some lines only. On all others, its signs are text. */
function onLines(construct: Construct, holds: (line: string, number: number) => boolean): Construct {
  return {
    ...construct,
    name: `written-${construct.name}`,
    tokenize(effects, ok, nok) {
      return effects.check(lineAhead(holds), construct.tokenize.call(this, effects, ok, nok), nok)
    },
  }
}

const lineAhead = (holds: (line: string, number: number) => boolean): Construct => ({
  partial: true,
  tokenize(effects, ok, nok) {
    const { line: number } = this.now()
    let line = ''
    return function next(code) {
      // Codes below zero are blanks, and below -2 line ends.
      if (code === null || code < -2) return holds(line, number) ? ok(code) : nok(code)
      line += code < 0 ? ' ' : String.fromCharCode(code)
      effects.enter('data')
      effects.consume(code)
      effects.exit('data')
      return next
    }
  },
})

/** Of the last item, by list. */
const lastNumbers = new WeakMap<object, number>()

/** "3. May" and "17. May" keep their numbers: an item that doesn't count on begins a list of its own. */
const countingList: Construct = {
  ...list,
  name: 'written-list',
  tokenize(effects, ok, nok) {
    const { containerState = {} } = this
    const remember = (line: string) => {
      lastNumbers.set(containerState, Number.parseInt(line, 10))
      return true
    }
    return effects.check(lineAhead(remember), list.tokenize.call(this, effects, ok, nok), nok)
  },
  continuation: {
    tokenize(effects, ok, nok) {
      const { containerState = {} } = this
      const countsOn = (line: string) => {
        const isItem = /^ *\d+[.)](?: |$)/.test(line) && line.search(/\d/) < Number(containerState.size)
        if (!isItem) return true
        const last = lastNumbers.get(containerState) ?? 0
        const number = Number.parseInt(line, 10)
        lastNumbers.set(containerState, number)
        // Many programs leave the counting to the reader, and write "1." before each.
        return number === last + 1 || (number === 1 && last === 1)
      }
      const begin: typeof nok = (code) => {
        this.interrupt = undefined
        return nok(code)
      }
      const next = list.continuation?.tokenize.call(this, effects, ok, nok) ?? nok
      return effects.check(lineAhead(countsOn), next, begin)
    },
  },
}

/** A table is as wide as its longest row, so that no cell is left out. */
function wideTable(tableLines: Set<number>): Construct {
  const table = gfmTable().flow?.null as Construct
  return {
    ...table,
    name: 'written-table',
    resolveAll(events, context) {
      const resolved = table.resolveAll?.(events, context) ?? events
      let align: string[] = []
      let cells = 0
      for (const [way, token] of context.events) {
        if (way === 'exit') continue
        if (token.type === 'table') ({ _align: align = [] } = token)
        if (token.type === 'tableRow') {
          tableLines.add(token.start.line)
          cells = 0
        }
        if (token.type === 'tableData' && ++cells > align.length) align.push('none')
      }
      return resolved
    },
  }
}

/** A backslash is text, and keeps the sign behind it from being more. */
const backslash: Construct = {
  name: 'written-backslash',
  tokenize: (effects, ok, nok) => (marker) => {
    effects.enter('data')
    effects.consume(marker)
    return (sign) => {
      if (sign === null || !/[!-/:-@[-`{-~]/.test(String.fromCharCode(sign))) return nok(sign)
      effects.consume(sign)
      effects.exit('data')
      return ok
    }
  },
}
