/*
 * Links the sound effect state to its popover: until a clip has been chosen nothing is drawn, and
 * the prompt that comes back is run on that same clip, with its paid length shown beforehand.
 */
import { paidSoundLength } from '@/frontend/lib/films/cut-editor/sound-effect'
import { SoundEffectPopover } from './sound-effect-popover'
import type { CutAiAudioActions } from './use-cut-ai-audio-actions'

/** Asks for the sound of a clip, once somebody wants one. */
export function OpenedSoundEffect({ shownFor, isBusy, failure, close, run }: CutAiAudioActions['effect']) {
  if (!shownFor) return null
  const { source, at } = shownFor
  return (
    <SoundEffectPopover
      at={at}
      clipName={source.media.sourceName}
      length={paidSoundLength(source)}
      isGenerating={isBusy}
      failure={failure}
      onClose={close}
      onGenerate={(prompt) => void run(source, prompt)}
    />
  )
}
