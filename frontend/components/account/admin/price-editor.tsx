/*
 * Edits one price of the catalog: its mode, unit, amounts, notes and meter rates, and for synced
 * prices the lock against sync. Only what was typed is held as state, by the parent, and
 * shownPriceFields lays it over the entry for display. Every control reports its change through
 * type, which merges it into the typed fields. Saving turns them into a change of the entry, then
 * takes what was sent out of the typed fields again.
 */
import { type Dispatch, type SetStateAction, useId } from 'react'
import { NumberBox } from '@/frontend/components/ui/number-box'
import { toast } from '@/frontend/components/ui/toast'
import { formatAdminDateTime } from '@/frontend/lib/account/admin/admin-formats'
import { useUpdatePricingCatalogEntry } from '@/frontend/lib/account/admin/admin-pricing'
import {
  isEditablePrice,
  priceChange,
  type PriceFields,
  shownPriceFields,
} from '@/frontend/lib/account/admin/price-fields'
import { spacedWords } from '@/frontend/lib/account/admin/price-groups'
import { withoutSent } from '@/frontend/lib/account/admin/without-sent'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import {
  PRICE_MODES,
  PRICE_UNITS,
  type PricingCatalogEntry,
} from '@/frontend/lib/making/pricing/pricing-catalog'
import { AdminCheckbox, AdminFieldLabel, AdminInput } from './admin-field'
import { AdminPillButton } from './admin-pill-button'
import { DeletePriceButton } from './delete-price-button'
import { PriceChoice } from './price-choice'

interface PriceEditorProps {
  entry: PricingCatalogEntry
  /**
   * Holds just the fields that were touched. A field missing here is shown from the entry.
   */
  typed: Partial<PriceFields>
  /**
   * A state setter and not a plain callback, because both type and save need the updater form to
   * work from the latest typed fields.
   */
  onType: Dispatch<SetStateAction<Partial<PriceFields>>>
}

export function PriceEditor({ entry, typed, onType }: PriceEditorProps) {
  const copy = useStudioCopy()
  const ids = useId()
  const update = useUpdatePricingCatalogEntry()
  const fields = shownPriceFields(entry, typed)
  // Reads the lock as it is shown, not as it was last saved, so ticking the box affects the
  // provider fields at once. Override, markup and notes don't depend on it and stay open to edits.
  const isEditable = isEditablePrice(entry, fields.isLocked)
  // Merges one level deep. A change to meterRates therefore replaces that whole object, and the
  // meter inputs must spread the rates typed so far: with { a: '1' } typed, entering 2 for b has
  // to send { a: '1', b: '2' }, or the first would be lost.
  const type = (change: Partial<PriceFields>) => onType((now) => ({ ...now, ...change }))

  async function save() {
    try {
      // The change is passed as a function, so it is computed from the entry that the mutation
      // hands in as now, not fixed to the one rendered here. An error on the way lands in the
      // catch below, and the typed fields stay.
      await update.mutateAsync({ entry, change: (now) => priceChange(now, typed) })
      // Here typed is what was sent when the button was clicked, while now may already hold newer
      // typing. Comparing the two, instead of resetting to an empty object, leaves room for edits
      // made during the request.
      onType((now) => withoutSent(now, typed))
      toast.success(copy('Pricing entry updated.'), { id: entry.catalog_key })
    } catch (error) {
      toast.error(copy(humanizeError(error, 'Unable to update pricing entry.')), { id: entry.catalog_key })
    }
  }

  // Draws one amount field. The field name serves as the end of the id, as the key to read from
  // fields and as the key to write through type, so the three can't drift apart. Markup moves in
  // steps of 0.01, the dollar amounts in steps of 0.000001. The text is stored as typed and isn't
  // parsed here.
  const amount = (
    field: 'markup' | 'unitPrice' | 'override' | 'baseRate',
    label: string,
    { placeholder, disabled }: { placeholder?: string; disabled?: boolean } = {},
  ) => (
    <div className="flex min-w-0 flex-col gap-1.5">
      <AdminFieldLabel htmlFor={ids + field}>{label}</AdminFieldLabel>
      <NumberBox
        id={ids + field}
        step={field === 'markup' ? 0.01 : 0.000001}
        placeholder={placeholder}
        disabled={disabled}
        value={fields[field]}
        onType={(text) => type({ [field]: text })}
      />
    </div>
  )

  // Sorted by name so that the inputs keep their places whatever order the rates come in.
  // Object.keys gives a new array, so sorting it leaves fields untouched. Without any rates the
  // whole section is left out.
  const components = Object.keys(fields.meterRates).sort((a, b) => a.localeCompare(b))
  return (
    <div className="flex flex-col gap-4">
      <div className="grid grid-cols-2 md:grid-cols-4 gap-3">
        <PriceChoice
          label={copy('Price mode')}
          placeholder={copy('Select mode')}
          value={fields.mode}
          current={entry.price_mode}
          options={PRICE_MODES}
          disabled={!isEditable}
          onChange={(mode) => type({ mode })}
        />
        <PriceChoice
          label={copy('Unit')}
          placeholder={copy('Select unit')}
          value={fields.unit}
          current={entry.unit}
          options={PRICE_UNITS}
          disabled={!isEditable}
          onChange={(unit) => type({ unit })}
        />
        {amount('unitPrice', copy('Provider unit price'), { disabled: !isEditable })}
        {amount('override', copy('Unit override'), { placeholder: copy('Use provider price') })}
        {amount('baseRate', copy('Base rate'), { placeholder: '—', disabled: !isEditable })}
        {amount('markup', copy('Markup'))}
        <div className="col-span-2 flex min-w-0 flex-col gap-1.5">
          <AdminFieldLabel htmlFor={`${ids}notes`}>{copy('Notes')}</AdminFieldLabel>
          <AdminInput
            id={`${ids}notes`}
            value={fields.notes}
            onChange={(event) => type({ notes: event.target.value })}
          />
        </div>
      </div>
      {components.length > 0 && (
        <>
          <p className="text-ui-12 text-ink-2">
            {copy('Provider meter rates in USD, before markup. Units are included in each component name.')}
          </p>
          <div className="grid grid-cols-2 md:grid-cols-4 items-end gap-3">
            {components.map((component) => (
              <div key={component} className="flex min-w-0 flex-col gap-1.5">
                <AdminFieldLabel htmlFor={ids + component}>{spacedWords(component)}</AdminFieldLabel>
                <NumberBox
                  id={ids + component}
                  min={0}
                  step={0.000001}
                  disabled={!isEditable}
                  value={fields.meterRates[component] ?? ''}
                  onType={(rate) => type({ meterRates: { ...typed.meterRates, [component]: rate } })}
                />
              </div>
            ))}
          </div>
        </>
      )}
      <div className="flex flex-wrap items-center justify-between gap-3 text-ui-12 text-ink-2">
        {entry.sync_mode === 'manual' ? (
          <p>
            {copy('Updated')}: {formatAdminDateTime(entry.updated_at)}
          </p>
        ) : (
          <div className="flex flex-wrap items-center gap-x-4 gap-y-2">
            <p>
              {copy('Last synced')}:{' '}
              {entry.fal_synced_at ? formatAdminDateTime(entry.fal_synced_at) : copy('Never')}
            </p>
            <AdminCheckbox
              label={copy('Lock provider fields against sync')}
              checked={fields.isLocked}
              onChange={(isLocked) => type({ isLocked })}
            />
          </div>
        )}
        <div className="flex gap-2">
          <AdminPillButton disabled={update.isPending} onClick={() => void save()}>
            {update.isPending ? copy('Saving...') : copy('Save changes')}
          </AdminPillButton>
          <DeletePriceButton catalogKey={entry.catalog_key} />
        </div>
      </div>
    </div>
  )
}
