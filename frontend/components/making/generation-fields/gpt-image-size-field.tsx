/*
 * Lets a person choose an image size from a list or type its two edges. The size lives in the
 * image settings store, either as a text for a ready size or as an object with width and height.
 * It is brought within the model's limits for display, and both the list and the number boxes
 * write through updateImageSize.
 */
import { useId } from 'react'
import { LabeledField } from '@/frontend/components/ui/labeled-field'
import { NumberBox } from '@/frontend/components/ui/number-box'
import {
  Select,
  SelectContent,
  SelectItem,
  SelectTrigger,
  SelectValue,
} from '@/frontend/components/ui/select'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { gptImageSizes, typedEdge } from '@/frontend/lib/making/generation-fields/gpt-image-sizes'
import { useImageSettingsContext } from '@/frontend/lib/making/generation-settings/settings-providers'
import { withinGptLimits } from '@/frontend/lib/making/models/gpt-image'

/**
 * The const assertion keeps each edge as the literal 'width' or 'height', so that it can index a
 * size.
 */
const edges = [
  { edge: 'width', label: text('Width') },
  { edge: 'height', label: text('Height') },
] as const

/** A ready size, or the person's own. */
export function GptImageSizeField() {
  const copy = useStudioCopy()
  const id = useId()
  const store = useImageSettingsContext()
  // Comes after the hooks, which have to run in the same order on every render.
  if (!store) return null
  const { updateImageSize } = store.actions
  // A size chosen for another model may be larger than this one makes.
  const size = withinGptLimits(store.settings.imageSize)
  // The list shows an object as 'custom', so gptImageSizes needs an entry with that value.
  const isCustom = typeof size === 'object'
  // Where custom sizes begin: going from a ready size to 'custom' stores 1024 by 1024, and
  // choosing 'custom' again stores the size already shown.
  const own = isCustom ? size : { width: 1024, height: 1024 }
  return (
    <>
      <LabeledField
        label={copy('Image Size')}
        htmlFor={id}
        description={copy(
          'Choose a preset, auto, or custom dimensions (max edge 3840, multiples of 16 required).',
        )}
      >
        <Select
          value={isCustom ? 'custom' : size}
          onValueChange={(choice) => updateImageSize(choice === 'custom' ? own : choice)}
        >
          <SelectTrigger id={id}>
            <SelectValue />
          </SelectTrigger>
          <SelectContent>
            {gptImageSizes.map(({ value, label, pixels }) => (
              <SelectItem key={value} value={value}>
                {copy(label)}
                {pixels && <span className="text-ink-2"> {copy(pixels)}</span>}
              </SelectItem>
            ))}
          </SelectContent>
        </Select>
      </LabeledField>
      {isCustom && (
        <div className="flex gap-3">
          {edges.map(({ edge, label }) => (
            <LabeledField key={edge} label={copy(label)} htmlFor={`${id}-${edge}`}>
              <NumberBox
                id={`${id}-${edge}`}
                value={String(own[edge])}
                onType={(typed) => {
                  // A falsy result leaves the stored size alone. From 1024 by 1024, a width of
                  // 1536 stores 1536 by 1024. The other edge comes from the limited size, so an
                  // edge that was too large is stored in its limited form with the first accepted
                  // entry.
                  const length = typedEdge(typed)
                  if (length) updateImageSize({ ...own, [edge]: length })
                }}
              />
            </LabeledField>
          ))}
        </div>
      )}
    </>
  )
}
