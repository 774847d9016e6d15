/*
 * Shows one part of a clip's direction at a time, chosen by `focus`. The `parts` table gives the
 * title, hint and content of the ordinary parts, which share one section frame; the shot has a
 * frame of its own and also needs the compiled text. Every part works on the prompt from
 * useVideoPrompt, so what is set in one is there when another is opened.
 */
import { AdvancedDirectionFields } from '@/frontend/components/making/prompt-editor/advanced-direction-fields'
import { PromptEditorSection } from '@/frontend/components/making/prompt-fields/prompt-editor-section'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { VideoSettingsStore } from '@/frontend/lib/making/generation-settings/use-video-settings'
import { StudioInfoHint } from '../direction-section'
import { FramingDirection, LookDirection, MovementDirection } from './look-and-camera-direction'
import { ShotDirection } from './shot-direction'
import { useVideoPrompt, type VideoDirectionProps } from './use-video-prompt'

/**
 * Translated only at render, because `copy` comes from a hook and cannot be called for a constant
 * of the module.
 */
const combined = text(
  'Optional visual direction combines with Creative direction in the final generation prompt.',
)

/** The parts of a clip's direction, each a section of the workspace. */
const parts = {
  movement: { title: text('Movement'), hint: combined, Content: MovementDirection },
  framing: { title: text('Framing & pacing'), hint: combined, Content: FramingDirection },
  look: { title: text('Look & setting'), hint: combined, Content: LookDirection },
  advanced: {
    title: text('Advanced direction'),
    hint: text('Precise staging, timing, and continuity notes. Existing values stay in the final prompt.'),
    Content: AdvancedDirection,
  },
}

/**
 * Taken from the table, so a new entry there is a valid focus at once; 'shot' has no entry and is
 * added by hand.
 */
export type VideoDirectionPart = keyof typeof parts | 'shot'

/** One part of what a clip is to look like. Whatever is set here stands in the prompt at once. */
export function VideoDirectionForm({
  store,
  focus,
}: {
  store: VideoSettingsStore
  focus: VideoDirectionPart
}) {
  const copy = useStudioCopy()
  const { prompt, text: words, editPrompt } = useVideoPrompt(store)
  // Has to come before the lookup, since `parts` has no 'shot' key. The hooks above run in either
  // case, which keeps their order.
  if (focus === 'shot') return <ShotDirection prompt={prompt} words={words} editPrompt={editPrompt} />
  const { title, hint, Content } = parts[focus]
  return (
    <PromptEditorSection title={copy(title)} titleAdornment={<StudioInfoHint label={copy(hint)} />}>
      <Content prompt={prompt} editPrompt={editPrompt} />
    </PromptEditorSection>
  )
}

/**
 * Declared as a function so that the table above can name it before this point.
 */
function AdvancedDirection({ prompt, editPrompt }: VideoDirectionProps) {
  const copy = useStudioCopy()
  return (
    <>
      <p className="text-ui-13 text-ink-2">
        {copy(
          'Optional instructions for precise staging, timing, and continuity. Existing preset values are shown here and remain editable.',
        )}
      </p>
      <AdvancedDirectionFields mode="advanced" prompt={prompt} onChange={(next) => editPrompt(() => next)} />
    </>
  )
}
