import { useState } from 'react'
import { UniverseImageBrowser } from '@/frontend/components/media-pickers/universe-image-browser'
import { DesktopSessionProvider, useDesktopSession } from '@/frontend/lib/session/desktop-session'
import { useUniverseList } from '@/frontend/lib/universes/use-universe-list'
import { Opener } from './opener'
import { Section } from './section'

/** The pickers with what a local service holds: `npm run cloud` starts it. */
export function UniversePickers() {
  return (
    <DesktopSessionProvider>
      <PickersOfUniverse />
    </DesktopSessionProvider>
  )
}

function PickersOfUniverse() {
  const { status } = useDesktopSession()
  const { data: [universe] = [] } = useUniverseList()
  const [picked, setPicked] = useState('')
  if (status !== 'authenticated') return <a href="/login">Sign in to a local service to see its media</a>
  if (!universe) return 'The service holds no universe.'
  const { id: universeId, name: universeName } = universe
  return (
    <>
      <Section title={`Pickers of ${universeName}`}>
        <Opener name="Universe images">
          {(isOpen, onCloseAction) => (
            <UniverseImageBrowser
              {...{ isOpen, onCloseAction, universeId, universeName }}
              onSelectImageAction={setPicked}
            />
          )}
        </Opener>
        <Opener name="PNG images">
          {(isOpen, onCloseAction) => (
            <UniverseImageBrowser
              {...{ isOpen, onCloseAction, universeId }}
              pngOnly
              confirm={false}
              onSelectImageAction={setPicked}
            />
          )}
        </Opener>
        {picked}
      </Section>
      <div className="h-120 w-[420px] overflow-hidden rounded-surface border border-hairline">
        <UniverseImageBrowser
          isOpen
          onCloseAction={() => {}}
          universeId={universeId}
          universeName={universeName}
          presentation="inline"
          compact
          multiSelect
          selectedUrls={[picked]}
          onSelectImageAction={setPicked}
        />
      </div>
    </>
  )
}
