/*
 * Shows a picture input for each side of an object that is in use and a list for adding the
 * others. The pictures live in the image settings store, whereas the sides opened without a
 * picture are kept in local state. A side's visibility follows from both, and an effect looks
 * after the keyboard focus when one disappears.
 */
import { useEffect, useRef, useState } from 'react'
import { TargetInput } from '@/frontend/components/media/inputs/target-input'
import { LabeledField } from '@/frontend/components/ui/labeled-field'
import { PlainSelect } from '@/frontend/components/ui/plain-select'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useImageSettingsContext } from '@/frontend/lib/making/generation-settings/settings-providers'
import type { ImageSettingsStore } from '@/frontend/lib/making/generation-settings/use-image-settings'
import { HUNYUAN_VIEW_SLOTS } from '@/frontend/lib/making/models/hunyuan-views'
import { hunyuanViewImages } from '@/frontend/lib/making/pick-targets/image-targets'

/**
 * Taken from the slots themselves, so that setting stays one of their literal keys and can index
 * the settings.
 */
type View = (typeof HUNYUAN_VIEW_SLOTS)[number]

/** Further sides of an object. A side shows once it has a picture, or when somebody wants to add one. */
export function HunyuanViewsField() {
  const store = useImageSettingsContext()
  return store && <Views store={store} />
}

function Views({ store }: { store: ImageSettingsStore }) {
  const copy = useStudioCopy()
  /** Shown without a picture. Once it has one, it goes when that is removed. */
  const [empty, setEmpty] = useState<readonly string[]>([])
  // Blanks alone don't count as a picture.
  const hasPicture = ({ setting }: View) => store.settings[setting].trim() !== ''
  const isShown = (view: View) => empty.includes(view.id) || hasPicture(view)
  // Once a side has its picture, its id has to leave the local list, or the side would stay after
  // the picture is removed. Setting state while rendering makes React render again at once. One id
  // goes at a time, and the loop ends when no listed side has a picture.
  const filled = HUNYUAN_VIEW_SLOTS.find((view) => empty.includes(view.id) && hasPicture(view))
  if (filled) setEmpty(empty.filter((id) => id !== filled.id))
  const hidden = HUNYUAN_VIEW_SLOTS.filter((view) => !isShown(view))

  const box = useRef<HTMLDivElement>(null)
  // Kept in a ref, since remembering the count shouldn't cause a render.
  const hiddenBefore = useRef(hidden.length)
  useEffect(() => {
    // A side goes with its picture, and the button that was pressed with both.
    if (hidden.length > hiddenBefore.current && document.activeElement === document.body) {
      // Going from two hidden sides to three means one was removed. Focus moves only if it has
      // fallen back to the body, so it isn't taken from another field. The list of sides is drawn
      // by then, as a count that rose is above zero.
      box.current?.querySelector<HTMLElement>('[role=combobox]')?.focus()
    }
    // Has to come after the comparison, which needs the earlier count.
    hiddenBefore.current = hidden.length
  }, [hidden.length])
  return (
    <LabeledField
      label={copy('Multi-view images')}
      description={copy('Optional extra reference views. Adds $0.15 per run.')}
    >
      <div ref={box} className="flex flex-col gap-4">
        {HUNYUAN_VIEW_SLOTS.map((view, place) => {
          // Slots and targets are matched by position, so both lists must keep the same order. A
          // slot without a target isn't drawn.
          const target = hunyuanViewImages[place]
          return (
            target &&
            isShown(view) && (
              <LabeledField key={view.id} label={copy(view.label)} description={copy(view.description)}>
                <TargetInput target={target} store={store} size="sm" />
              </LabeledField>
            )
          )
        })}
        {hidden.length > 0 && (
          <PlainSelect
            aria-label={copy('Add view angle…')}
            placeholder={copy('Add view angle…')}
            value=""
            options={hidden.map(({ id, label }) => ({ value: id, label: copy(label) }))}
            onChange={(id) => setEmpty([...empty, id])}
          />
        )}
      </div>
    </LabeledField>
  )
}
