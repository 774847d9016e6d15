/** Words that follow each other, and how often people say them. */
export interface LikelySentence {
  words: readonly string[]
  weight: number
}

/** How much what was said before tells about the next word. The rest is left to shorter memories. */
const trust = 0.9

/** How likely each word follows up to two others, in the ARPA form that speech recognisers read. */
export function languageModel(sentences: readonly LikelySentence[]): string {
  const runs = [0, 1, 2].map((before) => countRuns(sentences, before))
  const likely = runs.map(() => new Map<string, number>())
  for (const [before, { counts, totals }] of runs.entries()) {
    for (const [run, count] of counts) {
      const share = count / (totals.get(run.slice(0, Math.max(0, run.lastIndexOf(' ')))) ?? count)
      const shorter =
        before === 0 ? 1 / counts.size : likely[before - 1]?.get(run.slice(run.indexOf(' ') + 1))
      likely[before]?.set(run, trust * share + (1 - trust) * (shorter ?? 0))
    }
  }

  const lines = ['\\data\\', ...likely.map(({ size }, before) => `ngram ${before + 1}=${size}`)]
  for (const [before, chances] of likely.entries()) {
    lines.push('', `\\${before + 1}-grams:`)
    for (const [run, chance] of chances) {
      const isContinued = runs[before + 1]?.totals.has(run)
      const rest = before === 2 ? '' : ` ${isContinued ? logarithm(1 - trust) : 0}`
      lines.push(`${run === '<s>' ? -99 : logarithm(chance)} ${run}${rest}`)
    }
  }
  return [...lines, '', '\\end\\', ''].join('\n')
}

const logarithm = (chance: number) => Math.log10(chance).toFixed(4)

/** How often each run of words is said, and how often anything at all follows what it begins with. */
function countRuns(sentences: readonly LikelySentence[], before: number) {
  const counts = new Map<string, number>()
  const totals = new Map<string, number>()
  for (const { words, weight } of sentences) {
    const said = ['<s>', ...words, '</s>']
    for (let end = before + 1; end <= said.length; end++) {
      const run = said.slice(end - before - 1, end)
      const [whole, begun] = [run.join(' '), run.slice(0, -1).join(' ')]
      counts.set(whole, (counts.get(whole) ?? 0) + weight)
      totals.set(begun, (totals.get(begun) ?? 0) + weight)
    }
  }
  return { counts, totals }
}
