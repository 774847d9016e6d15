/*
 * Lets a person browse a universe's media, either in a modal with a Done button or bare inside
 * another panel. Both ways render the same inner component, which runs the caller's props through
 * the linked-media hook and hands the result to the library. What is added or taken out during a
 * visit therefore shows as linked or not without new sets from the caller.
 */
import { Search } from 'lucide-react'
import { StudioModalFooter } from '@/frontend/components/ui/modal-shell'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { type LibraryCall, MediaLibraryShell } from './media-library-shell'
import { UniverseLibrary, type UniverseLibraryProps } from './universe-library'
import { useLinkedMedia } from './use-linked-media'

/** What is there already can be left out. */
export type UniverseLibraryCall = Omit<UniverseLibraryProps, 'linkedMediaIds' | 'linkedUrls'> &
  Partial<Pick<UniverseLibraryProps, 'linkedMediaIds' | 'linkedUrls'>>

/**
 * Leaving `mode` out means a modal, which stays closed until `open` is true.
 */
type UniverseMediaLibraryPickerProps =
  | (UniverseLibraryCall & LibraryCall & { mode?: 'modal'; open?: boolean })
  | (UniverseLibraryCall & { mode: 'panel' })

/** Takes media from any universe, in a window of its own or as a panel of another. */
export function UniverseMediaLibraryPicker(picker: UniverseMediaLibraryPickerProps) {
  const copy = useStudioCopy()
  if (picker.mode === 'panel') return <Visit {...picker} />
  const { open = false, onClose, destinationLabel, mediaTypeFilter } = picker
  return (
    <MediaLibraryShell
      isOpen={open}
      title={copy('Browse universe media')}
      icon={<Search aria-hidden />}
      footer={
        <StudioModalFooter>
          <StudioButton onClick={onClose}>{copy('Done')}</StudioButton>
        </StudioModalFooter>
      }
      {...{ onClose, destinationLabel, mediaTypeFilter }}
    >
      <div className="flex min-h-0 flex-1 flex-col p-5">
        <Visit {...picker} />
      </div>
    </MediaLibraryShell>
  )
}

/** Lasts until the library closes. */
function Visit(library: UniverseLibraryCall) {
  // The hook's result is spread last, so its sets and callbacks replace the caller's. It calls the
  // caller's own callbacks in turn, so the order matters.
  return <UniverseLibrary {...library} {...useLinkedMedia(library)} />
}
