/*
 * Holds the search text of a template picker and turns it, with the open state and highlight from
 * useAttachedList, into props for an input and a list. Typing filters the offered templates, and
 * keys or clicks lead to one choose function that hands the new selection to onSelect. The
 * selection is never stored here.
 */
import { useId, useMemo, useState, type ChangeEvent, type KeyboardEvent } from 'react'
import { useAttachedList } from '@/frontend/components/making/prompt-fields/use-attached-list'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { searchedWords } from '@/frontend/lib/making/prompts/searched-words'
import type { AnyTemplate } from '@/frontend/lib/making/prompts/template-prompts'

export interface TemplatePickerProps {
  offered: readonly AnyTemplate[]
  /** In the order of choosing. */
  selected: readonly AnyTemplate[]
  /**
   * Receives the whole new selection, not the change; an empty array clears it.
   */
  onSelect: (templates: readonly AnyTemplate[]) => void
  isSingle: boolean
}

/** The menu of a template picker, and what its search field needs. `onChosen` hears when a choice has closed it. */
export function useTemplateMenu(
  { offered, selected, onSelect, isSingle }: TemplatePickerProps,
  onChosen?: () => void,
) {
  const copy = useStudioCopy()
  const listId = useId()
  const [search, setSearch] = useState('')
  const { isOpen, open, point, isPointed, highlightedOf, answerKey, opensOnEntering } = useAttachedList()

  // Search words are prepared only while the menu is open, in the same order as offered, so that
  // an index fits both arrays.
  const words = useMemo(
    () => (isOpen ? offered.map((template) => searchedWords(template, copy)) : []),
    [isOpen, offered, copy],
  )
  const matching = useMemo(() => {
    const wanted = search.toLowerCase()
    return wanted ? offered.filter((_template, index) => words[index]?.includes(wanted)) : offered
  }, [offered, words, search])
  const highlighted = highlightedOf(matching.length)

  // Closing through this wrapper also empties the search, so the next opening starts with the full
  // list.
  const setOpen = (next: boolean) => {
    open(next)
    if (!next) setSearch('')
  }
  const remove = (template: AnyTemplate) => onSelect(selected.filter(({ id }) => id !== template.id))
  // Takes undefined because a key may answer with an index that has no match; nothing happens
  // then.
  const choose = (template?: AnyTemplate) => {
    if (!template) return
    if (isSingle) {
      onSelect([template])
      setOpen(false)
      onChosen?.()
      return
    }
    // In multiple mode a choice toggles: with a and b selected, choosing a leaves b, and choosing
    // c gives a, b, c. The menu isn't closed here.
    if (selected.some(({ id }) => id === template.id)) remove(template)
    else onSelect([...selected, template])
    setSearch('')
  }
  const clear = () => {
    onSelect([])
    setOpen(false)
  }
  return {
    isOpen,
    setOpen,
    remove,
    clear,
    matching,
    searchField: {
      type: 'text',
      role: 'combobox',
      autoComplete: 'off',
      'aria-autocomplete': 'list' as const,
      'aria-expanded': isOpen,
      'aria-controls': isOpen ? listId : undefined,
      'aria-activedescendant': highlighted >= 0 ? `${listId}-${highlighted}` : undefined,
      value: search,
      ...opensOnEntering,
      onChange: (event: ChangeEvent<HTMLInputElement>) => {
        // Both updates land in one render, so words are ready when typing itself opens the menu.
        setSearch(event.target.value)
        open(true)
      },
      onKeyDown: (event: KeyboardEvent) =>
        answerKey(event, matching.length, (index) => choose(matching[index])),
    },
    list: {
      id: listId,
      templates: matching,
      selected,
      highlighted,
      isPointed,
      onPoint: point,
      onChoose: choose,
    },
  }
}
