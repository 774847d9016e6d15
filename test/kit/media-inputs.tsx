/*
 * Shows the media input for images, video and audio, filled and empty. MediaInputs makes an
 * Example for each entry of examples. An Example copies the starting addresses into its own state,
 * and browsing, typing and removing all go through put.
 */
import { useState } from 'react'
import { MediaInput, type MediaInputProps } from '@/frontend/components/media/inputs/media-input'
import { LabeledField } from '@/frontend/components/ui/labeled-field'
import { bellSound } from './bell-sound'
import { Section } from './section'

const picture = new URL('../../cloud/sample-universe/media/tove-close.webp', import.meta.url).href
const clip = new URL('../../cloud/sample-universe/media/row-at-dusk.mp4', import.meta.url).href
const sound = bellSound(12, 392)

/**
 * Labels serve as React keys too, so they must differ.
 */
const examples: (Pick<MediaInputProps, 'kind' | 'size' | 'most' | 'addresses'> & { label: string })[] = [
  { label: 'Source image', kind: 'image', size: 'lg', addresses: [picture] },
  { label: 'No image yet', kind: 'image', size: 'lg', addresses: [] },
  { label: 'Reference images', kind: 'image', size: 'sm', most: 4, addresses: [picture, picture] },
  { label: 'Videos', kind: 'video', size: 'sm', most: 3, addresses: [clip] },
  { label: 'Sounds', kind: 'audio', size: 'sm', most: 3, addresses: [sound] },
  { label: 'Voice', kind: 'audio', addresses: [sound] },
  { label: 'No voice yet', kind: 'audio', addresses: [] },
]

/** Removing and typing work; browsing takes the sample file again. */
function Example({ label, addresses, ...input }: (typeof examples)[number]) {
  const [held, setHeld] = useState(addresses)
  const put = (slot: number, address: string) =>
    setHeld((current) => {
      // Copied first, since React state must not be changed in place.
      const next = [...current]
      next[slot] = address
      // Drops falsy entries and holes, so later items move up: writing slot 3 of a one-item list
      // gives two items, not a gap.
      return next.filter(Boolean)
    })
  // Needs an entry for each kind used in examples.
  const sample = { image: picture, video: clip, audio: sound }[input.kind]
  return (
    <LabeledField label={label} description="Optional. What guides the next result.">
      <MediaInput
        {...input}
        addresses={held}
        onBrowse={(slot) => put(slot, sample)}
        onManualInput={put}
        onRemove={(slot) => put(slot, '')}
      />
    </LabeledField>
  )
}

export function MediaInputs() {
  return (
    <Section title="Media inputs">
      <div className="flex w-full flex-col gap-6">
        {examples.map((example) => (
          <Example key={example.label} {...example} />
        ))}
      </div>
    </Section>
  )
}
