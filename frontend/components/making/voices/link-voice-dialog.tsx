/*
 * Lets a person pick a universe and then one of its characters, and saves the given voice on that
 * character. The form is mounted only while a voice is passed, so its choices are gone once the
 * dialog has closed. The universe id feeds the character list, both ids feed the read of the
 * single character, and submit needs all three before it calls the mutation. Success ends in
 * onClose; failure leaves the dialog open with the choices kept.
 */
import { useState } from 'react'
import { DialogFooter } from '@/frontend/components/ui/dialog-footer'
import { LabeledField } from '@/frontend/components/ui/labeled-field'
import { PlainSelect } from '@/frontend/components/ui/plain-select'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { toast } from '@/frontend/components/ui/toast'
import { WorkspaceDialog } from '@/frontend/components/ui/workspace-dialog'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { CustomVoice } from '@/frontend/lib/making/voices/custom-voices'
import { useCharacter, useCharacters } from '@/frontend/lib/worlds/entities/use-character'
import { useUpdateCharacterVoice } from '@/frontend/lib/worlds/entities/use-character-mutations'
import { useUniverseList } from '@/frontend/lib/worlds/universes/use-universe-list'

interface LinkVoiceDialogProps {
  /** It is open while there is one. */
  voice?: CustomVoice
  /**
   * Called after a successful link as well as on cancel; the dialog goes away once the owner
   * clears its voice.
   */
  onClose: () => void
}

/** Gives a voice to a character. */
export function LinkVoiceDialog({ voice, onClose }: LinkVoiceDialogProps) {
  const copy = useStudioCopy()
  return (
    <WorkspaceDialog open={voice !== undefined} onClose={onClose} title={copy('Link voice to character')}>
      {voice && <LinkVoiceForm voice={voice} onClose={onClose} />}
    </WorkspaceDialog>
  )
}

function LinkVoiceForm({ voice, onClose }: { voice: CustomVoice; onClose: () => void }) {
  const copy = useStudioCopy()
  const [universeId, setUniverseId] = useState('')
  const [characterId, setCharacterId] = useState('')
  const universes = useUniverseList()
  const characters = useCharacters(universeId)
  // This record supplies the name for the success message, and submit won't go on until it is
  // there.
  const { character } = useCharacter(universeId, characterId)
  const { mutateAsync: link, isPending } = useUpdateCharacterVoice()

  const submit = async () => {
    // The button is enabled as soon as a character id is set, so this also stops a press that
    // comes before the character's record has been read.
    if (!universeId || !characterId || !character) {
      toast.error(copy('Select a universe and character'))
      return
    }
    try {
      await link({ universeId, characterId, voiceId: voice.voice_id })
      toast.success(copy('Linked "{0}" to {1}', voice.name, character.name))
      onClose()
    } catch (failure) {
      toast.error(copy(humanizeError(failure, text('Failed to link voice'))))
    }
  }
  return (
    <>
      <p className="text-ui-13 wrap-anywhere text-ink-2">
        {copy('Assign “{0}” as this character’s default voice.', voice.name)}
      </p>
      <LabeledField label={copy('Universe')} htmlFor="link-universe">
        <NameSelect
          id="link-universe"
          value={universeId}
          records={universes.data}
          placeholder={
            universes.isLoadingError ? copy('Couldn’t load: {0}', copy('Universes')) : copy('Select universe')
          }
          disabled={isPending || !universes.data}
          onChange={(id) => {
            setUniverseId(id)
            // The old id came from the previous universe's list; if it stayed, the new universe
            // could be paired with a character from the old one.
            setCharacterId('')
          }}
        />
      </LabeledField>
      <LabeledField label={copy('Character')} htmlFor="link-character">
        <NameSelect
          // A list of another universe begins without a choice.
          key={universeId}
          id="link-character"
          value={characterId}
          records={characters.data}
          placeholder={copy(characterHint(universeId, characters))}
          disabled={isPending || !universeId || !characters.data?.length}
          onChange={setCharacterId}
        />
      </LabeledField>
      <DialogFooter onCancel={onClose}>
        <StudioButton
          variant="primary"

          disabled={isPending || !characterId}
          onClick={() => void submit()}
        >
          {isPending ? copy('Linking…') : copy('Link voice')}
        </StudioButton>
      </DialogFooter>
    </>
  )
}

/**
 * The order of the checks matters: no universe, then an empty list, then a failed read. A failure
 * with data still at hand keeps the normal prompt, because that list can still be used. The same
 * prompt stands while the list is loading.
 */
function characterHint(universeId: string, { data, isError }: ReturnType<typeof useCharacters>): string {
  if (!universeId) return text('Choose a universe first')
  if (data?.length === 0) return text('No characters yet')
  return isError && !data ? text('Couldn’t load the characters') : text('Select character')
}

interface NameSelectProps {
  id: string
  value: string
  records?: readonly { id: string; name: string }[]
  placeholder: string
  disabled: boolean
  onChange: (id: string) => void
}

/**
 * The default covers a list that hasn't been read yet, which gives a select with no options.
 */
function NameSelect({ records = [], ...select }: NameSelectProps) {
  return (
    <PlainSelect options={records.map((record) => ({ value: record.id, label: record.name }))} {...select} />
  )
}
