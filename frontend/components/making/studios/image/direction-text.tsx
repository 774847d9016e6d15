/*
 * Supplies the text pieces that the direction fields share: an introduction, a heading for cards,
 * and a prompt field with suggestions that reads and writes the shared image prompt.
 */
import type { ReactNode } from 'react'
import { ComboboxField } from '@/frontend/components/making/prompt-fields/prompt-editor-fields'
import { IMAGE_DIRECTION_OPTIONS } from '@/frontend/lib/making/prompts/direction-options'
import { useImageStudioPrompt } from './image-prompt'

export const Intro = ({ children }: { children: ReactNode }) => (
  <p className="text-ui-13 text-ink-2">{children}</p>
)

/** Names what the cards below it choose. */
export function CardsHeading({ title, description }: { title: string; description: string }) {
  return (
    <div className="-mb-2 flex flex-col gap-0.5">
      <h4 className="text-ui-13 font-semibold">{title}</h4>
      <p className="text-ui-12 text-ink-2">{description}</p>
    </div>
  )
}

/**
 * Focus is left out because it belongs to the camera object, not to the top level of the prompt
 * where DirectionField looks.
 */
type DirectedField = Exclude<keyof typeof IMAGE_DIRECTION_OPTIONS, 'focus'>

/** One field of the prompt, as free text with suggestions. */
export function DirectionField(props: { name: DirectedField; label: string; description: string }) {
  // The name selects both the suggestions and the prompt field, and the remaining texts are passed
  // on unchanged.
  const { name, ...texts } = props
  const { prompt, handlePromptFieldChange } = useImageStudioPrompt()
  return (
    <ComboboxField
      {...IMAGE_DIRECTION_OPTIONS[name]}
      {...texts}
      value={prompt[name] ?? ''}
      onChange={(words) => handlePromptFieldChange(name, words)}
    />
  )
}
