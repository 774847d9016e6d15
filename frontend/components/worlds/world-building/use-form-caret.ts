import { type RefObject, useEffect, useEffectEvent } from 'react'

type Field = RefObject<HTMLElement | null>

/** Room for all the bars that can stay at the top while a form scrolls. */
const roomForBars = '9.5rem'

interface FormCaret {
  nameField: Field
  loreField: Field
  isNew: boolean
  /** The person was told that there has to be a name. */
  isNameMissed: boolean
}

/** Puts the caret where people go on writing, and keeps its line in view. */
export function useFormCaret({ nameField, loreField, isNew, isNameMissed }: FormCaret) {
  const begin = useEffectEvent(() => {
    // Links to the lore of a record end in its name.
    if (location.hash === `#${loreField.current?.id}`) loreField.current?.focus()
    else if (isNew) nameField.current?.focus()
  })
  useEffect(() => begin(), [])

  useEffect(() => {
    if (isNameMissed) nameField.current?.focus()
  }, [isNameMissed, nameField])

  useEffect(() => {
    const { style } = document.documentElement
    style.scrollPaddingTop = roomForBars
    return () => {
      style.scrollPaddingTop = ''
    }
  }, [])
}
