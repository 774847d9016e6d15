/*
 * Renders a labelled box of three rows with a character count in its footer. The caller holds the
 * words: value comes in, onChange reports edits, and maxLength serves both the box and the count.
 */
import { useExpandablePromptTextarea } from '@/frontend/components/making/prompt-fields/expandable-prompt-textarea'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { TraySection } from '../tray-section'
import { WordCount } from './word-count'

interface FurtherWordsProps {
  /** English, marked with `text`, as is the placeholder. */
  name: string
  placeholder: string
  value: string
  onChange: (words: string) => void
  maxLength: number
}

/** What some models want to know besides the prompt. */
export function FurtherWords({ name, ...box }: FurtherWordsProps) {
  const copy = useStudioCopy()
  // `box` is what is left of the props without the name, so a prop added to the interface would
  // reach this hook too.
  const { textarea, fullscreenModal } = useExpandablePromptTextarea({
    ...box,
    ariaLabel: name,
    editorTitle: name,
    rows: 3,
    footerControls: <WordCount text={box.value} most={box.maxLength} />,
  })
  return (
    <TraySection label={copy(name)}>
      {textarea}
      {fullscreenModal}
    </TraySection>
  )
}
