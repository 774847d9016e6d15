import { useState } from 'react'
import { createRoot } from 'react-dom/client'
import { TextEditor } from '@/frontend/components/writing/text-editor/text-editor'

/** The editor by itself, for tests and measurements. Its owner hands every value back late, as a busy page would. */
function Lore() {
  const [value, setValue] = useState('')
  const [newest, setNewest] = useState('')
  const take = (text: string) => {
    setNewest(text)
    setTimeout(() => setValue(text), 50)
  }
  return (
    <>
      <TextEditor aria-label="Lore" richMarkdown value={value} onChange={take} />
      <output hidden>{newest}</output>
    </>
  )
}

createRoot(document.body.appendChild(document.createElement('main'))).render(<Lore />)
