/*
 * Offers a button that opens the lip sync studio for the video address in the settings. The button
 * needs that address along with a universe, an entity type and an entity id; the project may be
 * missing. The studio is mounted only while it is open.
 */
import { AudioLines } from 'lucide-react'
import { useState } from 'react'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useVideoSettingsContext } from '@/frontend/lib/making/generation-settings/settings-providers'
import { useGenerationContext } from '@/frontend/lib/making/generations/generation-context'
import { useUniverseCharacters } from '@/frontend/lib/worlds/entities/use-universe-entities'

/**
 * The import sits inside a function, so loading this field does not load the studio with it.
 */
const LipSyncStudio = lazyScreen(
  () => import('@/frontend/components/making/lip-sync/lip-sync-studio'),
  'LipSyncStudio',
  '',
)

/** For a film in which several people speak, each with sounds of their own. */
export function LipSyncStudioField() {
  const copy = useStudioCopy()
  const { universeId, entityType, entityId, projectId } = useGenerationContext()
  // Without a store the whole chain, `trim` included, gives undefined; an address of spaces gives
  // an empty string. Either one hides the button.
  const videoUrl = useVideoSettingsContext()?.settings.lipSyncVideoUrl.trim()
  const [isOpen, setOpen] = useState(false)
  const { data: characters } = useUniverseCharacters(universeId, isOpen)
  const close = () => setOpen(false)
  if (!videoUrl || !universeId || !entityType || !entityId) return null
  return (
    <>
      <StudioButton size="sm" className="self-start" onClick={() => setOpen(true)}>
        <AudioLines aria-hidden />
        {copy('Lip Sync Studio')}
      </StudioButton>
      {isOpen && (
        <LipSyncStudio
          isOpen
          onClose={close}
          {...{ videoUrl, universeId, entityType, entityId, projectId, characters }}
        />
      )}
    </>
  )
}
