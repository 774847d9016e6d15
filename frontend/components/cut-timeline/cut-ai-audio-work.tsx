/*
 * Shows the progress or the failure of sound extraction and captions in one corner panel, and the
 * popover for a sound effect when one is asked for. It holds no state: the three actions come in
 * as props and are told from here to forget, close or run. A failed sound effect is shown in its
 * popover and not in the panel.
 */
import { LabeledSpinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { paidSoundLength } from '@/frontend/lib/cut-editor/sound-effect'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { SoundEffectPopover } from './sound-effect-popover'
import type { CutAiAudioActions } from './use-cut-ai-audio-actions'

/** What is being made of the sound of clips, or why it couldn't be. */
export function CutAiAudioWork({ extraction, captions, effect }: CutAiAudioActions) {
  const copy = useStudioCopy()
  // When both are at work, the extraction is named. The words are translated only where they are
  // drawn.
  const busyText =
    (extraction.isBusy && text('Checking and extracting audio...')) ||
    (captions.isBusy && text('Transcribing audio...'))
  // One failure is shown at a time, the extraction's first, and neither while something is still
  // busy.
  const failure = extraction.failure ?? captions.failure
  const { shownFor } = effect
  // Both are forgotten, or a captions failure hidden behind the extraction's would appear right
  // after Dismiss.
  const dismiss = () => {
    extraction.forget()
    captions.forget()
  }
  // The role follows the content: status is read out when there is a pause, alert at once.
  return (
    <>
      {(busyText || failure !== undefined) && (
        <div
          role={busyText ? 'status' : 'alert'}
          className="absolute right-3 bottom-3 z-30 flex max-w-96 items-center gap-3 rounded-surface border border-hairline bg-popover px-3 py-2 text-ui-13 shadow-floating"
        >
          {busyText ? (
            <LabeledSpinner size="sm" text={copy(busyText)} />
          ) : (
            <>
              <span className="text-fault">{copy(humanizeError(failure))}</span>
              <StudioButton size="sm" onClick={dismiss}>
                {copy('Dismiss')}
              </StudioButton>
            </>
          )}
        </div>
      )}
      {shownFor && (
        <SoundEffectPopover
          at={shownFor.at}
          clipName={shownFor.source.media.sourceName}
          length={paidSoundLength(shownFor.source)}
          isGenerating={effect.isBusy}
          failure={effect.failure}
          onClose={effect.close}
          onGenerate={(prompt) => void effect.run(shownFor.source, prompt)}
        />
      )}
    </>
  )
}
