/*
 * Lists a person's custom voices with the characters linked to each, and lets them be searched,
 * renamed, linked, unlinked and deleted. Two reads feed the page: the voices, which decide whether
 * there is a list at all, and the characters, which only fill in the links. Each row reports what
 * was asked of it, and the page keeps which voice is being edited, linked or deleted. The dialogs
 * for adding, linking and deleting sit outside the list and open from that state.
 */
import { Mic, Plus } from 'lucide-react'
import { useMemo, useState } from 'react'
import { AiGenerateButton } from '@/frontend/components/making/ai-generate/ai-generate-button'
import { AddVoiceDialog } from '@/frontend/components/making/voices/add-voice-dialog'
import { LinkVoiceDialog } from '@/frontend/components/making/voices/link-voice-dialog'
import { useUnlinkVoice } from '@/frontend/components/making/voices/use-unlink-voice'
import { charactersByVoiceId } from '@/frontend/components/making/voices/voice-links'
import { VoiceRow } from '@/frontend/components/making/voices/voice-row'
import { useSoundTurns } from '@/frontend/components/media/players/use-sound-turns'
import { ConfirmationModal } from '@/frontend/components/ui/confirmation-dialog'
import { StudioEmptyState } from '@/frontend/components/ui/empty-state'
import { StudioPageHeader } from '@/frontend/components/ui/page-header'
import { ReadList } from '@/frontend/components/ui/read-list'
import { RefreshButton } from '@/frontend/components/ui/refresh-button'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { StudioSearchField } from '@/frontend/components/ui/studio-search-field'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { VOICE_DESIGN_MODEL } from '@/frontend/lib/making/models/audio-models'
import type { CustomVoice } from '@/frontend/lib/making/voices/custom-voices'
import {
  useCustomVoices,
  useDeleteCustomVoice,
  useUpdateCustomVoice,
} from '@/frontend/lib/making/voices/use-custom-voices'
import { useDesktopSession } from '@/frontend/lib/session/desktop-session'
import { onboardingTargets } from '@/frontend/lib/studio-frame/guides/onboarding-targets'
import { useAllCharacters } from '@/frontend/lib/worlds/entities/use-all-characters'

/** A person's voices, and who speaks with them. */
export function VoicesPage() {
  const copy = useStudioCopy()
  // Undefined until the session has data. The generate button needs it as its entity id and is
  // left out until then.
  const userId = useDesktopSession().data?.userId
  const { customVoices, loading, isFetching, error, refetch } = useCustomVoices()
  const { characters, isLoading: isReadingCharacters, error: charactersError } = useAllCharacters()
  // Grouped once per character list, so each row finds its characters by a lookup instead of a
  // search through them all.
  const linked = useMemo(() => charactersByVoiceId(characters), [characters])
  // Tells "no character uses this voice" apart from "not known yet". Any characters in hand count
  // as known, even if a later read fails. With none in hand, the read must have ended without an
  // error. Rows get an empty list in the first case and undefined in the second, so an unfinished
  // read isn't shown as a voice without links.
  const isLinkKnown = characters.length > 0 || (!isReadingCharacters && !charactersError)
  const { unlinkingId, unlink } = useUnlinkVoice()
  const { mutateAsync: rename } = useUpdateCustomVoice()
  const { mutateAsync: remove } = useDeleteCustomVoice()
  const [search, setSearch] = useState('')
  const [isAdding, setAdding] = useState(false)
  // One id for the whole list, so at most one voice is edited at a time. A row that closes clears
  // it only if it still holds that row's id: when B has been opened in the meantime, a late close
  // from A leaves B open.
  const [editedId, setEditedId] = useState<string>()
  // Asked once per row with the voice's id, so all the rows draw on the same set of turns.
  const turnOf = useSoundTurns()
  // Holding a voice is what opens its dialog, and closing sets it back to undefined. Both are
  // copies taken from the shown list, so they carry the filled-in name.
  const [voiceToLink, setVoiceToLink] = useState<CustomVoice>()
  const [voiceToDelete, setVoiceToDelete] = useState<CustomVoice>()
  // Trimmed and in lower case, as the names and ids are lowered too when compared. An empty search
  // matches every voice, because every string includes the empty one.
  const wanted = search.trim().toLowerCase()
  // Names are filled in before filtering, so a voice without one can be found by the name on
  // screen. An id of 'voice-12345678' gives 'Custom Voice (12345678)' in English, from its last
  // eight characters. The spread makes new objects and leaves the ones from the read unchanged.
  const shown = customVoices
    .map((voice) => ({ ...voice, name: voice.name || copy('Custom Voice ({0})', voice.voice_id.slice(-8)) }))
    .filter(({ name, voice_id: id }) => [name, id].some((text) => text.toLowerCase().includes(wanted)))

  // Emptiness is judged by all the voices, not by those shown. A search without matches therefore
  // keeps the heading and its count of 0 and gets its own message, instead of the invitation to
  // add a first voice.
  return (
    <div data-ws-root="" className="flex flex-col gap-6">
      <StudioPageHeader
        icon={Mic}
        wrapActionsOnMobile
        title={copy('Voices')}
        subtitle={copy('Keep voices ready for characters, speech, and lip sync.')}
        actions={
          <>
            <RefreshButton label={copy('Refresh voices')} isRefreshing={isFetching} onRefresh={refetch} />
            {userId && (
              <AiGenerateButton
                type="audio"
                entityType="user"
                entityId={userId}
                universeId=""
                projectId=""
                context="Generate a new custom voice design"
                prefillAudioModel={VOICE_DESIGN_MODEL}
                voiceLibraryOnly
                triggerLayout="toolbar"
                menuRowLabel={copy('Generate voice')}
                onGenerated={async () => {
                  // Awaited, so the handler's promise settles only after the list has been read
                  // again.
                  await refetch()
                }}
                onGenerationError={(failure) => console.error('Voice generation error:', failure)}
              />
            )}
            <StudioButton variant="primary" onClick={() => setAdding(true)}>
              <Plus aria-hidden />
              {copy('Add voice')}
            </StudioButton>
          </>
        }
      />
      <div data-onboarding-target={onboardingTargets.listControls} className="flex max-w-md">
        <StudioSearchField
          query={search}
          onQueryChange={setSearch}
          label={copy('Search voices by name or ID')}
          placeholder={copy('Search voices')}
        />
      </div>
      <div data-onboarding-target={onboardingTargets.listContent} className="flex flex-col gap-6">
        <ReadList
          room="page"
          query={{ isLoading: loading, isFetching, error, refetch }}
          isEmpty={customVoices.length === 0}
          failed={error ? copy('Error loading voices: {0}', copy(error)) : undefined}
          empty={
            <StudioEmptyState
              icon={<Mic />}
              label={copy('No custom voices yet')}
              hint={copy('Add a Minimax or Kling voice ID manually, or create one with AI.')}
            />
          }
        >
          <section aria-label={copy('Saved voices')} className="flex flex-col gap-3">
            <h2 className="flex items-baseline gap-2 text-ui-18">
              {copy('Saved voices')}
              <span className="text-ui-13 font-normal text-ink-2">
                {shown.length} {shown.length === 1 ? copy('voice') : copy('voices')}
              </span>
            </h2>
            {shown.length === 0 ? (
              <p className="py-12 text-center text-ui-13 text-ink-2">
                {copy('No voices match your search.')}
              </p>
            ) : (
              <ul className="divide-y divide-hairline rounded-surface border border-hairline bg-surface-1">
                {shown.map((voice) => (
                  <VoiceRow
                    key={voice.id}
                    voice={voice}
                    isEditing={voice.id === editedId}
                    onEdit={() => setEditedId(voice.id)}
                    onClose={() => setEditedId((id) => (id === voice.id ? undefined : id))}
                    onRename={(name) => rename({ id: voice.id, name })}
                    characters={isLinkKnown ? (linked.get(voice.voice_id.trim()) ?? []) : undefined}
                    hasFailed={charactersError !== null}
                    unlinkingId={unlinkingId}
                    onUnlink={(character) => void unlink(character, voice.voice_id)}
                    onLink={() => setVoiceToLink(voice)}
                    onDelete={() => setVoiceToDelete(voice)}
                    turn={turnOf(voice.id)}
                  />
                ))}
              </ul>
            )}
          </section>
        </ReadList>
      </div>
      <AddVoiceDialog open={isAdding} onClose={() => setAdding(false)} />
      <LinkVoiceDialog voice={voiceToLink} onClose={() => setVoiceToLink(undefined)} />
      <ConfirmationModal
        isOpen={voiceToDelete !== undefined}
        onClose={() => setVoiceToDelete(undefined)}
        onConfirm={() => voiceToDelete && remove(voiceToDelete.id)}
        title={copy('Delete Voice')}
        itemName={voiceToDelete?.name}
        confirmText={copy('Delete')}
      />
    </div>
  )
}
