/*
 * Shows one settings section with a single row, whose button leads to the admin console. It checks
 * no role itself, so whoever renders it decides who gets to see it.
 */
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { SettingsLinkButton } from './settings-link-button'
import { SettingsRow, SettingsSection } from './settings-section'

export function AdminSection() {
  const copy = useStudioCopy()
  return (
    <SettingsSection id="admin" title={copy('Admin')} blurb="Platform health and operator tools.">
      <SettingsRow
        title={copy('Admin console')}
        hint="Revenue, generation health, pricing, operations and feedback tickets."
      >
        <SettingsLinkButton href="/studio/admin" label={copy('Open the admin console')} />
      </SettingsRow>
    </SettingsSection>
  )
}
