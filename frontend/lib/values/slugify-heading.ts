const japaneseOrChinese = /[\p{Script=Han}\p{Script=Hiragana}\p{Script=Katakana}]/u
const droppedMarks = /[`*_~[\]().,!?'"“”‘’:&/]/g

/** The id of a heading, by which contents lists link to it. Empty for scripts that it doesn't know. */
export function slugifyHeading(text: string) {
  const words = japaneseOrChinese.test(text)
    ? text
        .normalize('NFC')
        .toLowerCase()
        .replace(/[^\p{L}\p{N}]+/gu, '-')
    : text
        .toLowerCase()
        .replace(droppedMarks, '')
        .replace(/[^a-z0-9]+/g, '-')
  return words.replace(/^-|-$/g, '')
}
