/**
 * Tells a text that somebody else has stored from those that this writer has read or sent: a read that began before
 * the last save still brings one of these.
 */
export function createKnownTexts(...first: string[]) {
  let texts = first
  return {
    add(text: string) {
      texts = [text, ...texts].slice(0, 20)
    },
    has: (text: string) => texts.includes(text),
  }
}
