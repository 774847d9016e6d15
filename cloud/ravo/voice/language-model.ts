/** Words that follow each other, and how often people say them. */
export interface LikelySentence {
  words: readonly string[]
  weight: number
}

/** How often single words, two and three in a row are said. A sentence begins with `<s>` and ends with `</s>`. */
export type WordRuns = readonly [Map<string, number>, Map<string, number>, Map<string, number>]

export function countWordRuns(sentences: readonly LikelySentence[]): WordRuns {
  const runs: WordRuns = [new Map(), new Map(), new Map()]
  for (const { words, weight } of sentences) {
    for (const [length, run] of runsIn(words)) runs[length].set(run, (runs[length].get(run) ?? 0) + weight)
  }
  return runs
}

/** How many of the words in a row are such as people say by a language model, from 0 to 1. */
export function shareOfUsual(words: readonly string[], model: string): number {
  const threes = runsIn(words).filter(([length]) => length === 2)
  // Only runs of three end their lines.
  return threes.filter(([, run]) => model.includes(` ${run}\n`)).length / threes.length
}

function runsIn(words: readonly string[]): [0 | 1 | 2, string][] {
  const found: [0 | 1 | 2, string][] = []
  let [last, lastTwo] = ['', '']
  for (const word of ['<s>', ...words, '</s>']) {
    const two = `${last} ${word}`
    found.push([0, word])
    if (last) found.push([1, two])
    if (lastTwo) found.push([2, `${lastTwo} ${word}`])
    lastTwo = last && two
    last = word
  }
  return found
}

/** How much what was said before tells about the next word. The rest is left to shorter memories. */
const trust = 0.9

/** How likely each word follows up to two others, in the ARPA form that speech recognisers read. */
export function languageModel(runs: WordRuns): string {
  const totals = runs.map(countBeginnings)
  const likely = runs.map(() => new Map<string, number>())
  for (const [before, counts] of runs.entries()) {
    for (const [run, count] of counts) {
      const share = count / (totals[before]?.get(beginning(run)) ?? count)
      const shorter =
        before === 0 ? 1 / counts.size : likely[before - 1]?.get(run.slice(run.indexOf(' ') + 1))
      likely[before]?.set(run, trust * share + (1 - trust) * (shorter ?? 0))
    }
  }

  const lines = ['\\data\\', ...likely.map(({ size }, before) => `ngram ${before + 1}=${size}`)]
  for (const [before, chances] of likely.entries()) {
    lines.push('', `\\${before + 1}-grams:`)
    for (const [run, chance] of chances) {
      const isContinued = totals[before + 1]?.has(run)
      const rest = before === 2 ? '' : ` ${isContinued ? logarithm(1 - trust) : 0}`
      lines.push(`${run === '<s>' ? -99 : logarithm(chance)} ${run}${rest}`)
    }
  }
  return [...lines, '', '\\end\\', ''].join('\n')
}

const logarithm = (chance: number) => Math.log10(chance).toFixed(4)

const beginning = (run: string) => run.slice(0, Math.max(0, run.lastIndexOf(' ')))

/** How often anything at all follows what a run begins with. */
function countBeginnings(counts: ReadonlyMap<string, number>): Map<string, number> {
  const totals = new Map<string, number>()
  for (const [run, count] of counts) totals.set(beginning(run), (totals.get(beginning(run)) ?? 0) + count)
  return totals
}
