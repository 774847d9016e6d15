import { useState } from 'react'
import { Combobox } from '@/frontend/components/making/prompt-fields/combobox'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useUserPrompts } from '@/frontend/lib/making/prompts/use-user-prompts'
import {
  shownGenre,
  genreNamed,
  universeGenreChoices,
} from '@/frontend/lib/worlds/entity-forms/universe-genre-choices'
import { useUniverseList } from '@/frontend/lib/worlds/universes/use-universe-list'

interface GenreBoxProps {
  id: string
  placeholder?: string
  /** As stored. */
  genre: string
  onChange: (genre: string) => void
}

/** Takes any genre, and offers the person's own beside the Studio's. */
export function GenreBox({ id, placeholder, genre, onChange }: GenreBoxProps) {
  const copy = useStudioCopy()
  const { data: universes = [] } = useUniverseList()
  const { data: prompts = [] } = useUserPrompts()
  // "scifi" is how a genre is stored: whoever writes "scifi noir" must not find its name in the midst of that.
  const [typed, setTyped] = useState<string>()
  const used = [...universes, ...prompts.filter(({ type }) => type === 'text')].map(({ genre }) => genre)
  return (
    <Combobox
      id={id}
      placeholder={placeholder}
      options={universeGenreChoices(used, copy)}
      value={typed ?? shownGenre(genre, copy)}
      onChange={({ target }) => {
        setTyped(target.value)
        onChange(genreNamed(target.value, copy))
      }}
      onBlur={() => setTyped(undefined)}
    />
  )
}
