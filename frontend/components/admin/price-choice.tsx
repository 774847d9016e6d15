/*
 * Renders a labelled menu with a 'None' entry above the given options. The caller knows none as an
 * empty string and the list knows it as a marker, and the two are translated on the way in and
 * out.
 */
import { useId } from 'react'
import {
  Select,
  SelectContent,
  SelectItem,
  SelectTrigger,
  SelectValue,
} from '@/frontend/components/ui/select'
import { spacedWords } from '@/frontend/lib/admin/price-groups'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { AdminFieldLabel } from './admin-field'

/** The list takes no empty values. */
const none = '__none__'

interface PriceChoiceProps {
  label: string
  placeholder: string
  /** Empty for none. */
  value: string
  /** What the price has now, which may be new to the Studio. */
  current: string
  options: readonly string[]
  disabled: boolean
  onChange: (value: string) => void
}

/** A choice among the service's own words, which nobody translates. */
export function PriceChoice({
  label,
  placeholder,
  value,
  current,
  options,
  disabled,
  onChange,
}: PriceChoiceProps) {
  const copy = useStudioCopy()
  const id = useId()
  // An empty value selects '__none__', and picking that entry gives '' back, so the caller never
  // sees the marker.
  return (
    <div className="flex min-w-0 flex-col gap-1.5">
      <AdminFieldLabel htmlFor={id}>{label}</AdminFieldLabel>
      <Select
        value={value || none}
        disabled={disabled}
        onValueChange={(next) => onChange(next === none ? '' : next)}
      >
        <SelectTrigger id={id}>
          <SelectValue placeholder={placeholder} />
        </SelectTrigger>
        <SelectContent>
          <SelectItem value={none}>{copy('None')}</SelectItem>
          {withCurrentOption(options, current).map((option) => (
            <SelectItem key={option} value={option}>
              {spacedWords(option)}
            </SelectItem>
          ))}
        </SelectContent>
      </Select>
    </div>
  )
}

/**
 * Puts the current value in front when the options lack it: ['month', 'year'] with 'week' gives
 * ['week', 'month', 'year']. A blank or listed one changes nothing. It works from current, not
 * value, so the old word can be chosen again after another was picked.
 */
const withCurrentOption = (options: readonly string[], current: string) =>
  current?.trim() && !options.includes(current) ? [current, ...options] : options
