/*
 * Shows the voice linked to a character, lets the user hear it, and offers two ways to change it:
 * designing a new one or following a link to choose one. The card loads the custom voices to turn
 * the stored id into a name and a preview, and shows placeholders meanwhile. The inner `Voice`
 * then decides what to display from the id, the matching entry and the character's own sample.
 * After a design, the list is loaded again before the caller is told.
 */
import { Mic } from 'lucide-react'
import { AiGenerateButton } from '@/frontend/components/making/ai-generate/ai-generate-button'
import { AudioPlayer } from '@/frontend/components/media/players/audio-player'
import { Skeleton } from '@/frontend/components/ui/skeleton'
import { studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { VOICE_DESIGN_MODEL } from '@/frontend/lib/making/models/audio-models'
import { useCustomVoices } from '@/frontend/lib/making/voices/use-custom-voices'
import { toProxyMediaUrl, voicePreviewUrl } from '@/frontend/lib/media/media-urls'
import { Link } from '@/frontend/lib/navigation/navigation'
import { cn } from '@/frontend/lib/styling/cn'

interface CharacterVoiceCardProps {
  voiceId?: string | null
  profileAudio?: string | null
  /** Where a voice is linked. */
  editHref: string
  /** Where the sample is chosen. */
  mediaHref?: string
  universeId: string
  characterId: string
  characterName: string
  characterDescription?: string | null
  /** Runs after a voice was designed; the service has linked it by then. */
  onVoiceGenerated?: () => unknown
  /** Without a title of its own. */
  embedded?: boolean
  className?: string
}

/** Which voice a character speaks with, and how it sounds. */
export function CharacterVoiceCard({
  voiceId,
  profileAudio,
  editHref,
  mediaHref,
  universeId,
  characterId,
  characterName,
  characterDescription,
  onVoiceGenerated,
  embedded = false,
  className,
}: CharacterVoiceCardProps) {
  const copy = useStudioCopy()
  const { customVoices, loading, refetch } = useCustomVoices()
  // A blank or missing description falls back to a request with the name, so a character called
  // Ada gives "Design a voice for Ada". The linked voice is matched by `voice_id`. An id that is
  // not in the list still reaches `Voice`, just without a name or preview. When embedded, the
  // heading is left out and the buttons move to the right by `justify-end`.
  return (
    <section className={cn('flex flex-col gap-3', className)}>
      <header className={cn('flex items-center gap-2', embedded && 'justify-end')}>
        {!embedded && (
          <h3 className="mr-auto flex items-center gap-2 text-ui-15">
            <Mic aria-hidden className="size-4 text-ink-2" />
            {copy('Character voice')}
          </h3>
        )}
        <AiGenerateButton
          type="audio"
          entityType="character"
          entityId={characterId}
          entityName={characterName}
          universeId={universeId}
          projectId=""
          context={characterDescription?.trim() || `Design a voice for ${characterName}`}
          prefillAudioModel={VOICE_DESIGN_MODEL}
          prefillVoiceId={voiceId || undefined}
          voiceLibraryOnly
          clusterMode
          onGenerated={async () => {
            // The list is refreshed first, so that when the callback leads to a new `voiceId`, the
            // name can already be found. In the other order the card could briefly show the
            // fallback name.
            await refetch()
            await onVoiceGenerated?.()
          }}
        />
        <Link href={editHref} className={studioButtonVariants({ size: 'sm' })}>
          {voiceId ? copy('Change') : copy('Link voice')}
        </Link>
      </header>
      {loading ? (
        <div className="flex flex-col gap-2">
          <Skeleton className="h-4 w-32" />
          <Skeleton className="h-3.5 w-48" />
          <Skeleton className="h-9 w-full" />
        </div>
      ) : (
        <Voice
          voiceId={voiceId ?? ''}
          linked={voiceId ? customVoices.find((voice) => voice.voice_id === voiceId) : undefined}
          profileSample={toProxyMediaUrl(profileAudio ?? '')}
          mediaHref={mediaHref}
        />
      )}
    </section>
  )
}

interface VoiceProps {
  voiceId: string
  /**
   * Undefined when no voice is linked, and also when the linked id is not among the custom voices.
   */
  linked?: { name: string; preview_url?: string }
  profileSample: string
  mediaHref?: string
}

function Voice({ voiceId, linked, profileSample, mediaHref }: VoiceProps) {
  const copy = useStudioCopy()
  // The character's own sample wins over the provider's preview. An empty string falls through to
  // the preview, which is why `||` is used.
  const sample = profileSample || voicePreviewUrl(linked?.preview_url)
  // The empty state needs both to be missing. A sample without a linked voice still gets its
  // player, and a linked voice without a sample still gets its name and id.
  if (!voiceId && !sample) {
    return (
      <p className="rounded-control border border-dashed border-ink/20 px-4 py-5 text-center text-ui-13 text-balance text-ink-2">
        {copy('No voice linked yet. Use the sparkles button to design a voice, or link one from Voices.')}
      </p>
    )
  }
  // A voice without an entry is named by the last 12 characters of its id; a shorter id appears
  // whole. The line below carries the full id, cut off by styling if it is too long, with the
  // `title` to reveal it. The note about the profile sample depends on `profileSample` and not on
  // `sample`, so a provider's preview is not described as coming from the gallery.
  return (
    <>
      {voiceId && (
        <div className="min-w-0">
          <p className="text-ui-13 font-medium wrap-anywhere">
            {linked?.name ?? copy('Saved voice ({0})', voiceId.slice(-12))}
          </p>
          <p title={voiceId} className="truncate font-mono text-ui-12 text-ink-2">
            {voiceId}
          </p>
        </div>
      )}
      {profileSample && (
        <p className="text-ui-12 text-ink-2">
          {copy('Profile sample from audio gallery.')}{' '}
          {mediaHref && (
            <Link href={mediaHref} className="text-ink underline decoration-ink/35 underline-offset-3">
              {copy('Change')}
            </Link>
          )}
        </p>
      )}
      {sample ? (
        <AudioPlayer src={sample} variant="embedded" size="compact" className="w-full" />
      ) : (
        <p className="text-ui-12 text-ink-2">
          {copy(
            'No preview available. Set a profile audio in the Audios tab or re-design the voice from Voices.',
          )}
        </p>
      )}
    </>
  )
}
