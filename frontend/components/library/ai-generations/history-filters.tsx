/*
 * Offers three drop-downs that narrow the history by time, type and status. The parent owns the
 * filters, and a choice goes up through onChange as an object with just the one field that
 * changed. Labels are passed around untranslated, and FilterSelect translates them when it draws
 * them.
 */
import { CalendarDays, ListFilter, type LucideIcon } from 'lucide-react'
import {
  Select,
  SelectContent,
  SelectItem,
  SelectTrigger,
  SelectValue,
} from '@/frontend/components/ui/select'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { creditPurchases, type HistoryFilters } from '@/frontend/lib/library/generation-history/history-rows'
import {
  generationStatusLabel,
  generationTypeLabel,
  generationTypes,
} from '@/frontend/lib/making/generations/generation-labels'

/**
 * The Record type demands a label for each possible timeFilter, and the order of the keys is the
 * order of the options.
 */
const periods: Record<HistoryFilters['timeFilter'], string> = {
  all: text('All Time'),
  day: text('Last 24 Hours'),
  week: text('Last Week'),
  month: text('Last Month'),
  year: text('Last Year'),
}

/**
 * Listed in the order in which they are offered; a chosen value becomes the statusFilter
 * unchanged.
 */
const statuses = [
  'completed',
  'generating',
  'storage_pending',
  'storage_retrying',
  'storage_failed',
  'canceled',
  'failed',
]

interface HistoryFilterSelectsProps {
  filters: HistoryFilters
  /** Types that the person's history holds, beside those that everyone's may. */
  usedTypes: string[]
  onChange: (change: Partial<HistoryFilters>) => void
}

export function HistoryFilterSelects({ filters, usedTypes, onChange }: HistoryFilterSelectsProps) {
  // The Set drops types that stand in both lists. An empty type is removed because an empty
  // typeFilter means no filter. Sorting goes by the label before translation.
  const types = [...new Set([...generationTypes, ...usedTypes])]
    .filter(Boolean)
    .sort((one, other) => generationTypeLabel(one).localeCompare(generationTypeLabel(other)))
  // For type and status, an empty filter is shown as the option 'all', and choosing 'all' sends an
  // empty string back. Time needs no such exchange, as 'all' is one of its own values. Credit
  // purchases share the type field, though they are not a type of generation.
  return (
    <>
      <FilterSelect
        label={text('Time')}
        icon={CalendarDays}
        value={filters.timeFilter}
        options={Object.entries(periods)}
        onChange={(timeFilter) => onChange({ timeFilter: timeFilter as HistoryFilters['timeFilter'] })}
      />
      <FilterSelect
        label={text('Type')}
        icon={ListFilter}
        value={filters.typeFilter || 'all'}
        options={[
          ['all', text('All Types')],
          ...types.map((type) => [type, generationTypeLabel(type)] as const),
          [creditPurchases, text('Credit Purchases')],
        ]}
        onChange={(type) => onChange({ typeFilter: type === 'all' ? '' : type })}
      />
      <FilterSelect
        label={text('Status')}
        value={filters.statusFilter || 'all'}
        options={[
          ['all', text('All Status')],
          ...statuses.map((status) => [status, generationStatusLabel(status)] as const),
        ]}
        onChange={(status) => onChange({ statusFilter: status === 'all' ? '' : status })}
      />
    </>
  )
}

function FilterSelect({
  label,
  icon: Icon,
  value,
  options,
  onChange,
}: {
  /** In English, like those of the options. */
  label: string
  icon?: LucideIcon
  value: string
  /**
   * The values serve as keys too, so they must be unique within one select.
   */
  options: (readonly [value: string, label: string])[]
  /**
   * Hands back a plain string, hence the cast for the time filter; it holds because those options
   * are made from the keys of periods.
   */
  onChange: (value: string) => void
}) {
  const copy = useStudioCopy()
  return (
    <Select value={value} onValueChange={onChange}>
      <SelectTrigger aria-label={copy(label)} className="h-9 w-auto max-w-full">
        {Icon && <Icon aria-hidden className="size-4 shrink-0 text-ink-2" />}
        <SelectValue />
      </SelectTrigger>
      <SelectContent>
        {options.map(([option, name]) => (
          <SelectItem key={option} value={option}>
            {copy(name)}
          </SelectItem>
        ))}
      </SelectContent>
    </Select>
  )
}
