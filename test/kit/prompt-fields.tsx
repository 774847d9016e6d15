/*
 * Shows the prompt form parts: suggestion boxes, a section of direction fields, and prompt cards
 * with header actions. In a card, data runs both ways: the card passes its setter down, the prompt
 * inside registers its buttons through it, and the card renders them above the textarea. The
 * buttons act on text that stays in the prompt component, so the card never needs to know the
 * text. The direction fields instead share one state object, with a helper that binds each field
 * to its key.
 */
import { Info } from 'lucide-react'
import { useState, type ReactNode } from 'react'
import { Combobox } from '@/frontend/components/making/prompt-fields/combobox'
import { useExpandablePromptTextarea } from '@/frontend/components/making/prompt-fields/expandable-prompt-textarea'
import {
  useInsertContextHeaderAction,
  usePromptCardHeaderActions,
} from '@/frontend/components/making/prompt-fields/prompt-card-header-actions'
import {
  ComboboxField,
  DirectionNoteField,
  PromptTextField,
} from '@/frontend/components/making/prompt-fields/prompt-editor-fields'
import { PromptEditorSection } from '@/frontend/components/making/prompt-fields/prompt-editor-section'
import { PROMPT_CARD_LABEL_CLASS } from '@/frontend/components/making/prompt-fields/prompt-field-classes'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { WorkspaceDialog } from '@/frontend/components/ui/workspace-dialog'
import { IMAGE_DIRECTION_OPTIONS } from '@/frontend/lib/making/prompts/direction-options'
import { Opener } from './opener'
import { Section } from './section'

/**
 * Picks between an editable prompt and a disabled one. Both publish their header actions through
 * the same callback, so the card's header is the same for either.
 */
function PromptCard({ plain = false }) {
  // Undefined until the prompt inside has supplied its actions, so the header at first shows the
  // label alone. The state setter keeps its identity between renders, which makes it suitable as a
  // callback for the hooks below.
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

/**
 * Owns the text that the textarea, the fullscreen modal and the header actions work on, so an edit
 * through one of them is seen by the others.
 */
function Prompt({ onHeaderActions }: { onHeaderActions: (actions: ReactNode) => void }) {
  const [text, setText] = useState('')
  const { textarea, fullscreenModal } = useExpandablePromptTextarea({
    value: text,
    onChange: setText,
    placeholder: 'Describe what you want to generate...',
    maxLength: 300,
    footerControls: <span className="text-ui-12 text-ink-2">{text.length} letters</span>,
    // Submitting sends nothing; it marks the text instead, so "lamp" becomes "lamp (sent)" and the
    // call can be seen on the page.
    onSubmit: () => setText(`${text} (sent)`),
  })
  // Both flags follow the text, so while it is empty, at the start or after clearing, the header
  // is told that there is no content and that context cannot be inserted.
  usePromptCardHeaderActions({
    onHeaderActions,
    onClear: () => setText(''),
    // Leaves a visible mark in place of real saving, as submitting does.
    onSave: () => setText(`${text} (saved)`),
    // Appends a fixed sentence to the present text, with a leading space to separate the two.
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

/**
 * The disabled counterpart of Prompt: its value is a constant and no state exists, so the handlers
 * have nothing to update.
 */
function PlainPrompt({ onHeaderActions }: { onHeaderActions: (actions: ReactNode) => void }) {
  const { textarea, fullscreenModal } = useExpandablePromptTextarea({
    value: 'Verfallene Sternwarte über einem vereisten Gebirgssee',
    onChange: () => {},
    disabled: true,
  })
  // Registers the insert action alone, without clear or save, and enables it although the textarea
  // is disabled.
  useInsertContextHeaderAction({ onHeaderActions, onInsertContext: () => {}, canInsertContext: true })
  return (
    <>
      {textarea}
      {fullscreenModal}
    </>
  )
}

const moods = [
  'Hopeful',
  'Mysterious',
  'Dark',
  'Tense',
  'Serene',
  'Whimsical',
  'Melancholic',
  'Epic',
  'Dreamlike',
]

/**
 * Sets three ways of using the Combobox side by side: controlled with its value printed,
 * uncontrolled with portaled off, and disabled.
 */
function Moods() {
  // Tied to the first box alone; the other two start from defaultValue. The first box's options
  // also include a second 'Hopeful', a very long entry and one in Japanese script, to cover
  // duplicates, overflow and other scripts.
  const [mood, setMood] = useState('')
  return (
    <div className="flex flex-wrap gap-4">
      <div className="w-64">
        <Combobox
          aria-label="Mood"
          options={[...moods, 'Hopeful', 'Vergangenheitsbewältigung mit Überlänge und Nachspiel', '切ない']}
          value={mood}
          onChange={(event) => setMood(event.target.value)}
          placeholder="Hopeful"
        />
      </div>
      <div className="w-64">
        <Combobox aria-label="In place" options={moods} defaultValue="Dark" portaled={false} />
      </div>
      <div className="w-64">
        <Combobox aria-label="Disabled" options={moods} defaultValue="Dark" disabled />
      </div>
      <output>{mood}</output>
    </div>
  )
}

/**
 * Three kinds of field edit one prompt object, and the component is shown in normal and compact
 * form, each with its own state.
 */
function Direction({ compact = false }) {
  const [prompt, setPrompt] = useState({ lighting: '', details: '', acting: '' })
  // Returns the value and onChange pair for one key, ready to be spread into a field. The key type
  // limits name to lighting, details or acting.
  const field = (name: keyof typeof prompt) => ({
    value: prompt[name],
    // Copies the object before replacing one key; without the spread, typing a lighting value
    // would drop details and acting.
    onChange: (text: string) => setPrompt({ ...prompt, [name]: text }),
  })
  return (
    <div className="w-100 rounded-surface bg-surface-1 p-5">
      <PromptEditorSection
        title="Setting & light"
        titleAdornment={<Info aria-hidden className="size-3.5 text-ink-2" />}
        headerExtra={<StudioButton size="sm">AI fill</StudioButton>}
        compact={compact}
      >
        <ComboboxField
          {...field('lighting')}
          {...IMAGE_DIRECTION_OPTIONS.lighting}
          label="Lighting"
          description="Where does the light come from?"
        />
        <PromptTextField
          {...field('details')}
          label="Besondere Merkmale der Hauptfigur"
          placeholder="Distinguishing features…"
        />
        <DirectionNoteField
          {...field('acting')}
          label="Performance direction"
          description="Intention, gaze."
        />
      </PromptEditorSection>
    </div>
  )
}

export function PromptFields() {
  // Moods appears on the page and again in the dialog as separate instances, so a mood chosen in
  // one does not show in the other. The dialog copy lets the suggestion list be tried on top of
  // another surface.
  return (
    <>
      <Section title="Suggestions">
        <Moods />
        <Opener name="In a dialog">
          {(open, close) => (
            <WorkspaceDialog open={open} onClose={close} title="New prompt">
              <Moods />
            </WorkspaceDialog>
          )}
        </Opener>
      </Section>
      <Section title="Sections">
        <Direction />
        <Direction compact />
      </Section>
      <Section title="Prompts">
        <PromptCard />
        <PromptCard plain />
      </Section>
    </>
  )
}
