import { Sparkles } from 'lucide-react'
import { type FocusEvent, type SyntheticEvent, useState } from 'react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { askRavoAboutText } from '@/frontend/lib/ravo/chat/ask-ravo'

const shortestPassage = 3

/** What is selected in the text of a chapter, for as long as somebody is in it. */
export function useSelectedPassage() {
  const [text, setText] = useState('')
  return {
    text,
    forget: () => setText(''),
    field: {
      onSelect: ({ currentTarget: field }: SyntheticEvent<HTMLTextAreaElement>) => {
        const selected = field.value.slice(field.selectionStart, field.selectionEnd).trim()
        setText(selected.length < shortestPassage ? '' : selected)
      },
      onBlur: ({ relatedTarget }: FocusEvent<HTMLTextAreaElement>) => {
        if (relatedTarget?.id !== buttonId) setText('')
      },
    },
  }
}

const buttonId = 'ask-about-passage'

interface AskAboutPassageProps {
  passage: ReturnType<typeof useSelectedPassage>
  /** What it is a passage of, as Ravo is told. */
  subject: string
}

export function AskAboutPassage({ passage, subject }: AskAboutPassageProps) {
  const copy = useStudioCopy()
  return (
    // It floats over the text, which must not move for it.
    <div className="pointer-events-none sticky bottom-4 z-10 -mt-9 flex justify-center">
      <StudioButton
        id={buttonId}
        onMouseDown={(event) => event.preventDefault()}
        onClick={() => {
          askRavoAboutText(subject, passage.text)
          passage.forget()
        }}
        className="pointer-events-auto bg-surface-1 shadow-floating hover:bg-surface-2"
      >
        <Sparkles aria-hidden className="text-ravo" /> {copy('Ask Ravo about this passage')}
      </StudioButton>
    </div>
  )
}
