import { useRef, useState } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { MediumKind } from '@/frontend/lib/making/pick-targets/pick-target'
import { cn } from '@/frontend/lib/styling/cn'
import { AddressEntryPanel } from './address-entry-panel'
import { MediaInputActions } from './media-input-actions'
import { mediaKinds } from './media-kinds'
import { MediaTilePreview } from './media-tile-preview'
import { SoundCard } from './sound-card'

const sizes = {
  xs: 'h-16 w-28',
  sm: 'h-18 w-32',
  md: 'h-20 w-36',
  lg: 'h-32 w-56',
}

export type MediaInputSize = keyof typeof sizes

export interface MediaInputProps {
  kind: MediumKind
  /** What is chosen, by slot. */
  addresses: readonly string[]
  most?: number
  size?: MediaInputSize
  /** Names the slots, from 1, where a prompt can speak of them. */
  slotLabel?: (number: number) => string
  /** Missing where there is nothing to choose from. */
  onBrowse?: (slot: number) => void
  onUpload?: (slot: number) => void
  uploadingSlot?: number
  /** Missing where only what is stored can be taken. An address may arrive long after it was typed. */
  onManualInput?: (slot: number, address: string) => void
  onRemove: (slot: number) => void
}

/** Pictures, clips or sounds for a request, with one more empty slot while there is room. */
export function MediaInput(props: MediaInputProps) {
  const { kind, addresses, most = 1, size = 'md', slotLabel, onManualInput } = props
  const copy = useStudioCopy()
  const row = useRef<HTMLDivElement>(null)
  /** Whose address is being typed, and from which button. */
  const [entry, setEntry] = useState<{ slot: number; button: HTMLButtonElement }>()
  const { icon: Icon } = mediaKinds[kind]
  const hasRoom = addresses.length < most && addresses.every((address) => address.trim())
  const slots = hasRoom ? [...addresses, ''] : addresses

  const closeEntry = () => {
    entry?.button.focus()
    setEntry(undefined)
  }
  const actionsOf = (slot: number) => ({
    kind,
    onBrowse: props.onBrowse && (() => props.onBrowse?.(slot)),
    onUpload: props.onUpload && (() => props.onUpload?.(slot)),
    isUploading: props.uploadingSlot === slot,
    onEnter:
      onManualInput &&
      (({ currentTarget }: { currentTarget: HTMLButtonElement }) =>
        entry?.slot === slot ? closeEntry() : setEntry({ slot, button: currentTarget })),
    isEntering: entry?.slot === slot,
    onRemove: slots[slot]?.trim()
      ? () => {
          // The button that was pressed goes with the medium; whoever uses the keyboard stays at this slot.
          row.current?.children[slot]?.querySelector('button')?.focus()
          props.onRemove(slot)
        }
      : undefined,
  })
  return (
    <div className="flex flex-col gap-2">
      <div ref={row} className="flex flex-wrap gap-3">
        {slots.map((address, slot) => {
          const label = slotLabel?.(slot + 1)
          const actions = actionsOf(slot)
          return (
            // oxlint-disable-next-line react/no-array-index-key -- A slot is its place.
            <div
              key={slot}
              role={label && 'group'}
              aria-label={label}
              className={cn(size === 'lg' && 'min-w-0')}
            >
              {kind === 'audio' && size !== 'sm' ? (
                <SoundCard address={address} actions={actions} />
              ) : (
                <div
                  className={cn(
                    'group relative grid max-w-full place-content-center place-items-center gap-3 overflow-hidden rounded-control bg-ink/8',
                    sizes[size],
                  )}
                >
                  {address.trim() && (
                    <MediaTilePreview
                      kind={kind}
                      address={address}
                      alt={most > 1 ? copy('Preview {0}', slot + 1) : copy('Preview')}
                    />
                  )}
                  {!address.trim() && size === 'lg' && <Icon aria-hidden className="size-7 text-ink-2/50" />}
                  <MediaInputActions
                    {...actions}
                    className={cn(
                      address.trim() &&
                        'relative opacity-0 transition-opacity duration-150 group-focus-within:opacity-100 group-hover:opacity-100 motion-reduce:transition-none pointer-coarse:opacity-100',
                    )}
                  />
                </div>
              )}
              {label && <p className="mt-1 text-ui-11 text-ink-2">{label}</p>}
            </div>
          )
        })}
      </div>
      {entry && onManualInput && (
        <AddressEntryPanel
          key={entry.slot}
          kind={kind}
          onSubmit={(address) => onManualInput(entry.slot, address)}
          onClose={closeEntry}
        />
      )}
    </div>
  )
}
