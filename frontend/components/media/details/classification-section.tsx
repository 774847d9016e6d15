/*
 * Lets the role and status of an asset be chosen, and names its source when there is one. The
 * fields show what `asset` holds, which can be a mere summary, but a choice is measured against
 * the full `detail`. A real change is passed to `change` together with the function that sends it.
 */
import { Shapes } from 'lucide-react'
import { useId } from 'react'
import { Badge } from '@/frontend/components/ui/badge'
import { Label } from '@/frontend/components/ui/label'
import { OptionalSelect } from '@/frontend/components/ui/optional-select'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { mediaAssetApi } from '@/frontend/lib/media/media-asset-api'
import {
  labelOf,
  MEDIA_ROLE_OPTIONS,
  MEDIA_STATUS_OPTIONS,
  mediaSourceWords,
} from '@/frontend/lib/media/media-choices'
import { DetailsSection } from './details-section'
import type { ShownAsset } from './shown-asset'

export function ClassificationSection({ asset, detail, change }: ShownAsset) {
  const copy = useStudioCopy()
  const { id, source } = asset
  // Makes one handler per field: `choose('role')` patches only `role` and leaves the status alone.
  const choose = (field: 'role' | 'status') => (value: string) => {
    // Without the details there is no stored value to compare with, so the choice is dropped;
    // picking the current value again sends nothing.
    if (!detail || value === detail[field]) return
    change({ id, field, send: () => mediaAssetApi.patch(id, { [field]: value }) })
  }
  return (
    <DetailsSection icon={Shapes} label={copy('Classification')}>
      <div className="grid grid-cols-2 gap-2">
        <LabeledSelectField
          label={copy('Role')}
          value={asset.role ?? ''}
          options={MEDIA_ROLE_OPTIONS}
          onValueChange={choose('role')}
        />
        <LabeledSelectField
          label={copy('Status')}
          value={asset.status ?? ''}
          options={MEDIA_STATUS_OPTIONS}
          onValueChange={choose('status')}
        />
      </div>
      {source && (
        <p className="flex items-center justify-between text-ui-13 text-ink-2">
          {copy('Source')}
          <Badge variant="secondary">{copy(labelOf(mediaSourceWords, source))}</Badge>
        </p>
      )}
    </DetailsSection>
  )
}

function LabeledSelectField({
  label,
  ...select
}: { label: string } & Pick<Parameters<typeof OptionalSelect>[0], 'value' | 'options' | 'onValueChange'>) {
  // Ties the label to its select, with a different id for each field.
  const id = useId()
  return (
    <div className="flex flex-col gap-1.5">
      <Label htmlFor={id}>{label}</Label>
      <OptionalSelect id={id} allowUnset={false} {...select} />
    </div>
  )
}
