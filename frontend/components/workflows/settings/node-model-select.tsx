/*
 * Lets the user choose a model from a labelled list that closes on a press or a turn of the wheel
 * outside it. The chosen value belongs to the caller. Whether the list is open is kept here, so
 * that both the select and the window listeners can change it; the listeners exist only while it
 * is open.
 */
import { useEffect, useId, useRef, useState } from 'react'
import { Label } from '@/frontend/components/ui/label'
import {
  Select,
  SelectContent,
  SelectItem,
  SelectTrigger,
  SelectValue,
} from '@/frontend/components/ui/select'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { ModelOption } from '@/frontend/lib/making/models/model-tabs'

interface NodeModelSelectProps {
  value: string
  options: readonly ModelOption[]
  onValueChange: (model: string) => void
}

export function NodeModelSelect({ value, options, onValueChange }: NodeModelSelectProps) {
  const copy = useStudioCopy()
  const id = useId()
  const [isOpen, setOpen] = useState(false)
  const trigger = useRef<HTMLButtonElement>(null)
  const list = useRef<HTMLDivElement>(null)

  // The canvas keeps presses and the wheel to itself, so the list would stay behind while its card moves away.
  useEffect(() => {
    if (!isOpen) return undefined
    const closeOutside = ({ target }: Event) => {
      // Trigger and list are tested separately, as neither need contain the other. A press on the
      // trigger is left to the select, and the wheel still scrolls the list. A ref that is empty
      // counts as outside.
      if (![trigger, list].some(({ current }) => current?.contains(target as Node))) setOpen(false)
    }
    const listening = new AbortController()
    // Capturing on the window comes before handlers further down, which could stop the event.
    // Passive, since scrolling is never prevented here. Inside the effect this name hides the list
    // of models.
    const options = { signal: listening.signal, capture: true, passive: true }
    addEventListener('pointerdown', closeOutside, options)
    addEventListener('wheel', closeOutside, options)
    // One abort removes both listeners, on closing as well as on unmounting.
    return () => listening.abort()
  }, [isOpen])

  return (
    <div className="flex flex-col gap-1.5">
      <Label htmlFor={id}>{copy('Model')}</Label>
      <Select
        value={value}
        onValueChange={onValueChange}
        open={isOpen}
        onOpenChange={(open) => setOpen(open)}
      >
        <SelectTrigger ref={trigger} id={id}>
          <SelectValue placeholder={copy('Select model')} />
        </SelectTrigger>
        <SelectContent ref={list}>
          {options.map((option) => (
            <SelectItem key={option.value} value={option.value}>
              {copy(option.label)}
            </SelectItem>
          ))}
        </SelectContent>
      </Select>
    </div>
  )
}
