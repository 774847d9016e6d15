/*
 * Hands the id 'plan' and its heading to the shared settings section; only the title goes through
 * `copy` here.
 */
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { SettingsSection } from './settings-section'

export function StoragePlanSection() {
  const copy = useStudioCopy()
  return (
    <SettingsSection
      id="plan"
      title={copy('Plan & storage')}
      blurb="What you pay for, and how much room is left."
    >
      {null}
    </SettingsSection>
  )
}
