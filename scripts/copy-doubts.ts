type Copy = Record<string, string>

/**
 * What looks doubtful in a translation: a control or one of the Studio’s `things` that it calls by another name than
 * its own text does. Such names begin with a capital within an English sentence, and things also stand in small letters.
 */
export function findDoubts(english: string, copy: Copy, things: readonly string[]): string[] {
  const translation = plain(copy[english] ?? '')
  const names = [...namesWithin(english, copy), ...things.filter((thing) => holdsWord(english, thing))]
  return [...new Set(names)]
    .filter((name) => name !== english && !translation.includes(stem(copy[name] ?? name)))
    .map((name) => `“${name}” is “${copy[name]}”`)
}

export const holdsWord = (text: string, word: string) => new RegExp(`\\b${word}(s|es)?\\b`, 'i').test(text)

/** The longest labels that stand within a sentence, such as "Edit script" in "Choose Edit script to begin." */
function namesWithin(english: string, copy: Copy) {
  const words = english.split(/[\s“”"]+/)
  const names: string[] = []
  for (let start = 1; start < words.length; start++) {
    if (!/^[A-Z]/.test(words[start] ?? '') || /[.!?:·]$/.test(words[start - 1] ?? '')) continue
    for (let end = Math.min(start + 4, words.length); end > start; end--) {
      const name = words
        .slice(start, end)
        .join(' ')
        .replace(/[.,:;!?)’]+$/, '')
      if (!Object.hasOwn(copy, name)) continue
      names.push(name)
      start = end - 1
      break
    }
  }
  return names
}

const plain = (text: string) => text.toLowerCase().replaceAll(/[\s\u00A0]+/g, ' ')

/** The rest changes within a sentence: “Exportieren” becomes "Export", “書き出す” becomes 書き出し. */
function stem(name: string) {
  const word = plain(name).replace(/(?<=\p{sc=Han}.*)\p{sc=Hiragana}+$/u, '')
  return /^[a-z]/.test(word) ? word.slice(0, Math.max(4, Math.ceil(word.length / 2))) : word
}
