/*
 * Edits the background of a picture prompt as one line of words, or hands the place to
 * ToldOrShown's picture when one is passed. It keeps no state: words go up through onChange, and
 * the parent decides on picture and toggle.
 */
import { noBackgroundShortcuts } from '@/frontend/components/ui/background-shortcuts'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { compactLineClass } from './compact-field'
import { ToldOrShown, type ShownPicture } from './told-or-shown'

interface PromptBackgroundEditorProps {
  background?: string
  onChange: (text: string) => void
  picture?: ShownPicture
  onToggle?: () => void
  /** The prompt has pictures that it can speak of. */
  hasPictures: boolean
}

export function PromptBackgroundEditor(props: PromptBackgroundEditorProps) {
  // The empty default keeps the input controlled from the first render, even for a prompt that has
  // no background yet.
  const { background = '', onChange, picture, onToggle, hasPictures } = props
  const copy = useStudioCopy()
  const label = copy('Background')
  return (
    <ToldOrShown label={label} picture={picture} onToggle={onToggle}>
      <input
        aria-label={label}
        placeholder={copy('Ruined cityscape, hazy atmosphere or use image 1, image 2, image 3')}
        value={background}
        onChange={(event) => onChange(event.target.value)}
        className={compactLineClass}
        {...noBackgroundShortcuts}
      />
      {hasPictures && (
        <p className="text-ui-11 text-ink-2">
          {copy('Tip: Use "image 1", "image 2", "image 3", etc. to reference uploaded images')}
        </p>
      )}
    </ToldOrShown>
  )
}
