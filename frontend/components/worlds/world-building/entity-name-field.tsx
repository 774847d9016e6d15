/*
 * Draws the name as a single line of editable text without formatting, and adds an entry to its
 * menu that generates one. That entry sets a flag, the flag mounts the generator, and the
 * generated name goes out through `onNameChange` just as a typed one does. Enter doesn't break the
 * line but hands over to `onEnter`.
 */
import { Sparkles } from 'lucide-react'
import { type KeyboardEvent, type RefObject, useState } from 'react'
import { AiGenerateButton } from '@/frontend/components/making/ai-generate/ai-generate-button'
import { hasStudioFor } from '@/frontend/components/making/ai-generate/studios'
import type { PointerMenuEntry } from '@/frontend/components/ui/pointer-menu'
import { TextEditor } from '@/frontend/components/writing/text-editor/text-editor'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

interface EntityNameFieldProps {
  name: string
  onNameChange: (name: string) => void
  /** What the service holds. */
  storedName?: string
  inputRef: RefObject<HTMLDivElement | null>
  placeholder: string
  entityType: string
  entityId?: string
  /** Universes have none, and are named all the same. */
  universeId?: string
  /** Goes on to the lore. */
  onEnter: () => void
}

/** The name as a heading that can be written on. Its menu lets a text model find one. */
export function EntityNameField({
  name,
  onNameChange,
  storedName,
  inputRef,
  placeholder,
  entityType,
  entityId,
  universeId,
  onEnter,
}: EntityNameFieldProps) {
  const copy = useStudioCopy()
  const [isGenerating, setGenerating] = useState(false)
  // A universe has no universe above it, so its name can be generated without an id. For any other
  // type a missing or empty `universeId` disables the entry, and its label then says what to do
  // first.
  const canGenerate = entityType === 'universe' || Boolean(universeId)
  const generation: PointerMenuEntry[] = [
    { type: 'separator', accent: true },
    {
      icon: Sparkles,
      label: copy(canGenerate ? 'Generate name' : 'Select a universe first'),
      special: 'ai',
      disabled: !canGenerate,
      action: () => setGenerating(true),
    },
  ]
  // Enter with Ctrl or Meta is left alone, since the form uses that combo to create the record. So
  // is an Enter pressed while an input method is composing, as it confirms the characters and
  // doesn't end the name.
  const onKeyDown = (event: KeyboardEvent) => {
    if (event.key !== 'Enter' || event.ctrlKey || event.metaKey || event.nativeEvent.isComposing) return
    event.preventDefault()
    onEnter()
  }
  // The generator opens itself on mounting, so it must be unmounted when its modal closes:
  // clearing the flag is what lets the next click open it again.
  return (
    <div className="min-w-0 flex-1">
      <TextEditor
        ref={inputRef}
        id="name"
        aria-label={copy('Name')}
        value={name}
        stored={storedName}
        onChange={onNameChange}
        singleLine
        disableFormatting
        minimalContextMenu
        minHeight={48}
        placeholder={placeholder}
        customMenuItems={hasStudioFor('name') ? generation : []}
        onKeyDown={onKeyDown}
        className="py-1 text-ui-24 font-semibold data-empty:before:font-normal tracking-[-0.01em] sm:text-ui-32"
      />
      {isGenerating && (
        <AiGenerateButton
          type="name"
          entityType={entityType}
          entityId={entityId}
          universeId={universeId}
          context={name.trim()}
          hideTrigger
          autoOpen
          skipPersistedRestore
          onGenerated={onNameChange}
          onModalClosed={() => setGenerating(false)}
        />
      )}
    </div>
  )
}
