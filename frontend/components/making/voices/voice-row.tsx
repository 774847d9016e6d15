/*
 * Lays out one saved voice as a list item: the editable name with the id and provider, the linked
 * characters, the sample player and the actions. Whether the name is being edited, and what
 * renaming, linking and deleting do, is left to the parent. The row makes the ref to the name
 * field and gives it to both VoiceName and the menu, because choosing Rename closes the menu while
 * the field opens, and focus should then land in the field.
 */
import { Copy, Ellipsis, Link2, Pencil, Trash2 } from 'lucide-react'
import { type ComponentProps, useRef } from 'react'
import { AudioPlayer } from '@/frontend/components/media/players/audio-player'
import type { SoundTurn } from '@/frontend/components/media/players/use-sound-turns'
import { Badge } from '@/frontend/components/ui/badge'
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from '@/frontend/components/ui/dropdown-menu'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { toast } from '@/frontend/components/ui/toast'
import { formatDay } from '@/frontend/lib/language/dates'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { type CustomVoice, resolveCustomVoiceProvider } from '@/frontend/lib/making/voices/custom-voices'
import { voicePreviewUrl } from '@/frontend/lib/media/media-urls'
import { LinkedCharacterChips } from './linked-character-chips'
import { VoiceName } from './voice-name'
import { voiceProviders } from './voice-providers'

/**
 * Takes over the props of the two parts it wraps, without name, field and onSave: the name comes
 * from voice, the ref is made here, and saving goes through onRename. A prop added to
 * LinkedCharacterChips therefore becomes a prop of the row and reaches the chips through the rest
 * object.
 */
interface VoiceRowProps
  extends
    Omit<ComponentProps<typeof VoiceName>, 'name' | 'field' | 'onSave'>,
    ComponentProps<typeof LinkedCharacterChips> {
  voice: CustomVoice
  /**
   * The name field waits for this promise: resolving closes it, rejecting leaves it open with the
   * typed text.
   */
  onRename: (name: string) => Promise<unknown>
  onLink: () => void
  onDelete: () => void
  /**
   * Spread last onto the player, so whatever it holds wins over the player props set here.
   */
  turn: SoundTurn
}

/** A saved voice: how it sounds, who speaks with it, and what can be done with it. */
export function VoiceRow({
  voice,
  isEditing,
  onEdit,
  onClose,
  onRename,
  onLink,
  onDelete,
  turn,
  ...links
}: VoiceRowProps) {
  const copy = useStudioCopy()
  // Null unless the name is being edited; the menu's finalFocus then gives true instead of an
  // element.
  const field = useRef<HTMLInputElement>(null)
  const { name, voice_id: voiceId, created_at: addedAt } = voice
  // A falsy result shows the line about missing sample audio in place of the player.
  const sample = voicePreviewUrl(voice.preview_url)
  // Shared by the small button beside the id and the menu item. The toast comes after the write
  // has resolved, so a refused clipboard doesn't announce a copy.
  const copyId = async () => {
    try {
      await navigator.clipboard.writeText(voiceId)
      toast.success(copy('Voice ID copied'))
    } catch {
      // The id stands there to be read.
    }
  }
  return (
    <li className="grid gap-x-6 gap-y-3 p-4 md:grid-cols-[minmax(0,1.1fr)_minmax(0,1fr)_minmax(0,1fr)_auto] md:items-center">
      <div className="flex min-w-0 flex-col gap-1">
        <VoiceName
          name={name}
          isEditing={isEditing}
          onEdit={onEdit}
          onClose={onClose}
          onSave={onRename}
          field={field}
        />
        <div className="flex min-w-0 items-center gap-1">
          <code title={voiceId} className="truncate font-mono text-ui-12 text-ink-2">
            {voiceId}
          </code>
          <button
            type="button"
            title={copy('Copy voice ID')}
            aria-label={copy('Copy ID for {0}', name)}
            onClick={() => void copyId()}
            className="grid size-6 shrink-0 place-items-center rounded-full text-ink-2 transition-colors hover:bg-ink/7 hover:text-ink motion-reduce:transition-none"
          >
            <Copy aria-hidden className="size-3" />
          </button>
        </div>
        <p className="flex items-center gap-2 text-ui-12 text-ink-2">
          <Badge variant="secondary">{voiceProviders[resolveCustomVoiceProvider(voice)].label}</Badge>
          {/* In one form, whatever the language. */}
          {addedAt && copy('Added {0}', formatDay(addedAt, 'en-US'))}
        </p>
      </div>
      <div className="flex min-w-0 flex-col gap-1.5">
        <p className="text-ui-12 text-ink-2">{copy('Linked to')}</p>
        <LinkedCharacterChips {...links} />
      </div>
      {sample ? (
        <AudioPlayer src={sample} variant="embedded" size="compact" tone="ink" {...turn} />
      ) : (
        <p className="text-ui-13 text-ink-2">{copy('No sample audio')}</p>
      )}
      <div className="flex items-center gap-1 max-md:-ml-3">
        <StudioButton variant="ghost" size="sm" onClick={onLink}>
          <Link2 aria-hidden />
          {copy('Link character')}
        </StudioButton>
        <DropdownMenu>
          <DropdownMenuTrigger
            render={<StudioButton variant="ghost" size="sm" iconOnly />}
            aria-label={copy('More actions for {0}', name)}
          >
            <Ellipsis aria-hidden />
          </DropdownMenuTrigger>
          <DropdownMenuContent align="end" finalFocus={() => field.current ?? true}>
            <DropdownMenuItem onClick={onEdit}>
              <Pencil aria-hidden />
              {copy('Rename')}
            </DropdownMenuItem>
            <DropdownMenuItem onClick={() => void copyId()}>
              <Copy aria-hidden />
              {copy('Copy ID')}
            </DropdownMenuItem>
            <DropdownMenuSeparator />
            <DropdownMenuItem className="text-fault" onClick={onDelete}>
              <Trash2 aria-hidden className="text-fault" />
              {copy('Delete voice')}
            </DropdownMenuItem>
          </DropdownMenuContent>
        </DropdownMenu>
      </div>
    </li>
  )
}
