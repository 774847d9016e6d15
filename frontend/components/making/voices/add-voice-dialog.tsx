/*
 * Registers a voice by its provider and id under a name of the user's choice. The dialog is a
 * shell, and the inner form holds the draft, checks it and sends it. The chosen provider also
 * decides how the id field is labelled. Success closes the dialog and shows a toast, while failure
 * keeps it open with the draft intact.
 */
import { useState } from 'react'
import { DialogFooter } from '@/frontend/components/ui/dialog-footer'
import { Input } from '@/frontend/components/ui/input'
import { LabeledField } from '@/frontend/components/ui/labeled-field'
import { PlainSelect } from '@/frontend/components/ui/plain-select'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { toast } from '@/frontend/components/ui/toast'
import { WorkspaceDialog } from '@/frontend/components/ui/workspace-dialog'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { VoiceProvider } from '@/frontend/lib/making/voices/custom-voices'
import { useCreateCustomVoice } from '@/frontend/lib/making/voices/use-custom-voices'
import { voiceProviders } from './voice-providers'

/**
 * The cast widens the type from the literal "kling" to the full provider type, so `typeof empty`
 * can describe a draft for the other providers too.
 */
const empty = { name: '', voiceId: '', provider: 'kling' as VoiceProvider }

/** Saves a provider's voice under a name. What was typed is forgotten when it closes. */
export function AddVoiceDialog({ open, onClose }: { open: boolean; onClose: () => void }) {
  const copy = useStudioCopy()
  // The draft lives in `AddVoiceForm` and not here, so it lasts as long as the dialog keeps its
  // children mounted. Moving that state up would keep it after closing.
  return (
    <WorkspaceDialog open={open} onClose={onClose} title={copy('Add voice ID')}>
      <AddVoiceForm onClose={onClose} />
    </WorkspaceDialog>
  )
}

function AddVoiceForm({ onClose }: { onClose: () => void }) {
  const copy = useStudioCopy()
  const [voice, setVoice] = useState(empty)
  const { mutateAsync: add, isPending } = useCreateCustomVoice()
  // Merges into the draft of the current render. Two calls in one event would both start from the
  // same draft, and the second would undo the first, so related changes belong in one call.
  const change = (changes: Partial<typeof empty>) => setVoice({ ...voice, ...changes })
  // Switching the provider changes the label and the example, but keeps the id already typed.
  const { idLabel, idExample } = voiceProviders[voice.provider]
  // Trimmed copies are used for checking and sending: " Ann " is saved as "Ann", and "   " counts
  // as missing. The fields keep the raw text, so a space typed between two words is not swallowed.
  const [name, voiceId] = [voice.name.trim(), voice.voiceId.trim()]

  const submit = async () => {
    // Guards the handler itself against a second submit while the first is pending, in addition to
    // the disabled button.
    if (isPending) return
    if (!name || !voiceId) {
      toast.error(copy('Enter a name and voice ID'))
      return
    }
    try {
      // `mutateAsync` rejects on failure, so closing and the success toast are reached just when
      // the voice was saved.
      await add({ name, voice_id: voiceId, provider: voice.provider })
      onClose()
      toast.success(copy('Voice added'))
    } catch (failure) {
      // The text given here is the fallback for `humanizeError`. The form stays open, so the user
      // can correct the draft and send it again.
      toast.error(copy(humanizeError(failure, text('Failed to add voice'))))
    }
  }
  return (
    <form
      onSubmit={(event) => {
        // Without this the browser would submit the form itself and reload the page.
        event.preventDefault()
        // `submit` catches a failed save on its own, so its promise need not be awaited.
        void submit()
      }}
      className="flex flex-col gap-5"
    >
      <p className="text-ui-13 text-ink-2">
        {copy('Register a Minimax TTS voice or a Kling voice ID for lip sync / native audio.')}
      </p>
      <LabeledField label={copy('Provider')} htmlFor="voice-provider">
        <PlainSelect
          id="voice-provider"
          placeholder={copy('Select provider')}
          value={voice.provider}
          options={Object.entries(voiceProviders).map(([provider, { label }]) => ({
            value: provider as VoiceProvider,
            label,
          }))}
          disabled={isPending}
          onChange={(provider) => change({ provider })}
        />
      </LabeledField>
      <LabeledField label={copy('Voice name')} htmlFor="voice-name">
        <Input
          id="voice-name"
          data-initial-focus
          autoComplete="off"
          placeholder={copy('e.g. Hero narrator')}
          value={voice.name}
          disabled={isPending}
          onChange={({ target }) => change({ name: target.value })}
        />
      </LabeledField>
      <LabeledField label={copy(idLabel)} htmlFor="voice-id">
        <Input
          id="voice-id"
          autoComplete="off"
          spellCheck={false}
          placeholder={copy(idExample)}
          value={voice.voiceId}
          disabled={isPending}
          onChange={({ target }) => change({ voiceId: target.value })}
          className="font-mono"
        />
      </LabeledField>
      <DialogFooter onCancel={onClose}>
        <StudioButton variant="primary" type="submit" disabled={isPending || !name || !voiceId}>
          {isPending ? copy('Adding…') : copy('Add voice')}
        </StudioButton>
      </DialogFooter>
    </form>
  )
}
