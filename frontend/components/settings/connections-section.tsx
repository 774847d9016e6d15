/*
 * Passes the id 'connections' to its settings section, the same id `useArrivalAtSection` falls
 * back to after a connection attempt.
 */
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { SettingsSection } from './settings-section'

export function ConnectionsSection() {
  const copy = useStudioCopy()
  return (
    <SettingsSection
      id="connections"
      title={copy('Connections')}
      blurb="Where your finished work can be published, and which AI apps can reach your studio."
    >
      {null}
    </SettingsSection>
  )
}
