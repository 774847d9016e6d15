import { text } from '@/frontend/lib/language/text'
import type { VoiceProvider } from '@/frontend/lib/making/voices/custom-voices'

/** How the providers of voices are called, and what their ids look like. */
export const voiceProviders: Record<VoiceProvider, { label: string; idLabel: string; idExample: string }> = {
  kling: { label: 'Kling', idLabel: text('Kling voice ID'), idExample: text('e.g. en_AOT or 8298778…') },
  minimax: { label: 'Minimax', idLabel: text('Minimax voice ID'), idExample: text('e.g. ttv-voice-…') },
}
