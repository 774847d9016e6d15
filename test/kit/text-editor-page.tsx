import { useEffect, useState } from 'react'
import { flushSync } from 'react-dom'
import { createRoot } from 'react-dom/client'
import { TextEditor } from '@/frontend/components/writing/text-editor/text-editor'

/**
 * The editor by itself, for tests and measurements. Its owner hands every value back late, as a busy page would. An
 * event `elsewhere` tells what others have made of the text.
 */
function Lore() {
  const [value, setValue] = useState('')
  const [stored, setStored] = useState('')
  const [newest, setNewest] = useState('')
  const take = (text: string) => {
    setNewest(text)
    setTimeout(() => setValue(text), 50)
  }
  useEffect(() => {
    const onElsewhere = ({ detail = '' }: CustomEventInit<string>) =>
      flushSync(() => {
        for (const set of [setNewest, setStored, setValue]) set(detail)
      })
    addEventListener('elsewhere', onElsewhere)
    return () => removeEventListener('elsewhere', onElsewhere)
  }, [])
  return (
    <>
      <TextEditor aria-label="Lore" richMarkdown value={value} stored={stored} onChange={take} />
      <output hidden>{newest}</output>
    </>
  )
}

createRoot(document.body.appendChild(document.createElement('main'))).render(<Lore />)
