/*
 * Keeps the list of elements in the video settings, with one box for each and a button to add
 * more. Every edit made here passes through one helper that derives a new list from the store's
 * current one. A box is identified by its position, which also gives the element its name in
 * prompts.
 */
import { Plus } from 'lucide-react'
import { useRef } from 'react'
import { LabeledField } from '@/frontend/components/ui/labeled-field'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useVideoSettingsContext } from '@/frontend/lib/making/generation-settings/settings-providers'
import { emptyElement, type KlingElement } from '@/frontend/lib/making/generation-settings/video-settings'
import { KlingElementBox } from './kling-element-box'
import { useCharacterVoice } from './use-character-voice'

/** Who and what stays the same throughout a clip. Prompts call them by their numbers. */
export function KlingElementsField() {
  const copy = useStudioCopy()
  const store = useVideoSettingsContext()
  // Read before the early return, as hooks must run on every render.
  const ownVoice = useCharacterVoice()
  const addButton = useRef<HTMLButtonElement>(null)
  if (!store) return null
  const elements = store.settings.klingElements

  // Works on the settings at the time of the change, not on the list this render saw, and leaves
  // the other settings as they are.
  const edit = (change: (elements: KlingElement[]) => KlingElement[]) =>
    store.actions.change((current) => ({ ...current, klingElements: change(current.klingElements) }))
  // New elements go to the end, so the numbers of the earlier ones hold. Each starts as an image
  // set, with the character's voice if there is one.
  const add = () =>
    edit((current) => [...current, { ...emptyElement('images'), ...(ownVoice && { voice_id: ownVoice }) }])

  return (
    <LabeledField
      label={copy('Elements')}
      description={copy(
        'Optional reference images or video. Name them in prompts as @Element1, @Element2, …',
      )}
    >
      <div className="flex flex-col items-start gap-3">
        {elements.length === 0 && <p className="text-ui-12 text-ink-2">{copy('No elements.')}</p>}
        {elements.map((element, place) => (
          <KlingElementBox
            // oxlint-disable-next-line react/no-array-index-key -- An element is its number.
            key={place}
            place={place}
            element={element}
            store={store}
            onChange={(changed) => edit((current) => current.with(place, changed))}
            onRemove={() => {
              // The button that was pressed goes with its element.
              addButton.current?.focus()
              edit((current) => current.toSpliced(place, 1))
            }}
          />
        ))}
        <StudioButton ref={addButton} size="sm" onClick={add}>
          <Plus aria-hidden />
          {copy('Add element')}
        </StudioButton>
      </div>
    </LabeledField>
  )
}
