import { parseDialogueLines } from '@/frontend/lib/writing/texts/dialogue-lines'

export interface SpokenLine {
  speaker: string
  text: string
}

/** What is said in a script: "**MILO:** Wait!" in comics, a name in capitals above its words in films. */
export function spokenLines(script: string): SpokenLine[] {
  const labelled = parseDialogueLines(script).flatMap((line) =>
    line.kind === 'speech' ? { speaker: line.character, text: line.text } : [],
  )
  const played = [
    ...script.matchAll(/^[ \t]*(\p{Lu}[\p{Lu} .'’-]{1,40})(?: *\([^)\n]*\))?[ \t]*\n((?!#)\S[^\n]*)/gmu),
  ]
  return [
    ...labelled,
    ...played.map(([, speaker = '', text = '']) => ({ speaker: speaker.trim(), text: text.trim() })),
  ]
}
