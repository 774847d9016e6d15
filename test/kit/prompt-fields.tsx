import { useState, type ReactNode } from 'react'
import {
  useInsertContextHeaderAction,
  usePromptCardHeaderActions,
} from '@/frontend/components/prompt-fields/prompt-card-header-actions'
import { useExpandablePromptTextarea } from '@/frontend/components/prompt-fields/expandable-prompt-textarea'
import { PROMPT_CARD_LABEL_CLASS } from '@/frontend/components/prompt-fields/prompt-field-classes'
import { Section } from './section'

function PromptCard({ plain = false }) {
  const [actions, setActions] = useState<ReactNode>()
  return (
    <div className="flex w-96 flex-col gap-2">
      <div className="flex h-7 items-center justify-between">
        <span className={PROMPT_CARD_LABEL_CLASS}>Your creative direction</span>
        {actions}
      </div>
      {plain ? <PlainPrompt onHeaderActions={setActions} /> : <Prompt onHeaderActions={setActions} />}
    </div>
  )
}

function Prompt({ onHeaderActions }: { onHeaderActions: (actions: ReactNode) => void }) {
  const [text, setText] = useState('')
  const { textarea, fullscreenModal } = useExpandablePromptTextarea({
    value: text,
    onChange: setText,
    placeholder: 'Describe what you want to generate...',
    maxLength: 300,
    footerControls: <span className="text-ui-12 text-ink-2">{text.length} letters</span>,
    onSubmit: () => setText(`${text} (sent)`),
  })
  usePromptCardHeaderActions({
    onHeaderActions,
    onClear: () => setText(''),
    onSave: () => setText(`${text} (saved)`),
    onInsertContext: () => setText(`${text} A mage of the eastern courts.`),
    canInsertContext: text !== '',
    hasContent: text !== '',
  })
  return (
    <>
      {textarea}
      {fullscreenModal}
    </>
  )
}

function PlainPrompt({ onHeaderActions }: { onHeaderActions: (actions: ReactNode) => void }) {
  const { textarea, fullscreenModal } = useExpandablePromptTextarea({
    value: 'Verfallene Sternwarte über einem vereisten Gebirgssee',
    onChange: () => {},
    disabled: true,
  })
  useInsertContextHeaderAction({ onHeaderActions, onInsertContext: () => {}, canInsertContext: true })
  return (
    <>
      {textarea}
      {fullscreenModal}
    </>
  )
}

export function PromptFields() {
  return (
    <Section title="Prompts">
      <PromptCard />
      <PromptCard plain />
    </Section>
  )
}
