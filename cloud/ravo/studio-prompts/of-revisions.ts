/*
 * Turns a quoted list of changes into one running instruction and hands it to newVersion together
 * with a single picture.
 */
import type { AgentMessage } from '@/frontend/lib/ravo/chat/agent-records'
import { replyMediaFromActions } from '@/frontend/lib/ravo/chat/reply-media'
import { newVersion } from '../pictures/new-version'
import type { Reply } from '../rule'
import { type Asked, prompt, type StudioPrompt } from './studio-prompt'

export const revisionPrompts: StudioPrompt[] = [
  prompt(
    /^Apply the selected revisions below to the exact asset you reviewed[\s\S]*?\nSelected changes:\n([\s\S]*?)\n\nEarlier review/,
    'card',
    applyRevisions,
  ),
]

/** Makes a new version of the picture that was shown last in this chat. The review that is quoted is text. */
async function applyRevisions({ question, hands, words }: Asked): Promise<Reply> {
  // Pictures sent with the question win over those of the chat, and only the first one is used.
  const [picture] = question.pictures.length > 0 ? question.pictures : picturesIn(question.former)
  if (!picture) {
    return {
      content:
        'I can’t tell which picture this is about. Send it along with the picture button, and tell me what to change.',
    }
  }
  // The numbers go first, while line breaks still mark where each one starts. “1. **Warmer
  // light**” above “2. Crop it!” becomes “Warmer light. Crop it!”: a line without an end mark gets
  // a full stop.
  const changes = (words[0] ?? '')
    .replace(/^\d+\. /gm, '')
    .replaceAll('**', '')
    .replace(/([.!?]?)\n+/g, (_break, end: string) => `${end || '.'} `)
  return newVersion(changes, { ...question, pictures: [picture] }, hands)
}

function picturesIn(former: readonly AgentMessage[]): string[] {
  // Runs from the newest message back. A message's own media comes before what its actions show,
  // and anything but an image is passed over.
  for (const { media, actions = [] } of former.toReversed()) {
    const shown = media ?? replyMediaFromActions(actions)
    if (shown?.type === 'image') return shown.urls
  }
  return []
}
