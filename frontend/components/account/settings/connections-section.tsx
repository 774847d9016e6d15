/*
 * Lays out the connections section: YouTube first, then the AI apps. The return hook supplies a
 * notice when there is something to tell about a connection attempt, and that notice stands above
 * both rows until it is dismissed.
 */
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { AiAppsRow } from './ai-apps-row'
import { ConnectionNoticeBox } from './connection-notice-box'
import { SettingsSection } from './settings-section'
import { useConnectionReturn } from './use-connection-return'
import { YouTubeRow } from './youtube-row'

export function ConnectionsSection() {
  const copy = useStudioCopy()
  const { notice, dismiss } = useConnectionReturn()
  return (
    <SettingsSection
      id="connections"
      title={copy('Account connections')}
      blurb="Where your finished work can be published, and which AI apps can reach your studio."
    >
      {notice && <ConnectionNoticeBox notice={notice} onDismiss={dismiss} />}
      <YouTubeRow />
      <AiAppsRow />
    </SettingsSection>
  )
}
