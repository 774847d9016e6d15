/*
 * Shows the media pickers with real data from a running service and gathers what is chosen in
 * them. The outer component provides the session; the inner one reads it, takes the first universe
 * of the list and looks up that universe's first character, first movie and media assets. Nothing
 * but a link or a short notice appears until somebody is signed in and a universe is there. Every
 * picker writes its choice to the same state, which is printed below the openers and marks the
 * selection in the inline browser.
 */
import { useState } from 'react'
import { CollectionMediaPicker } from '@/frontend/components/media/pickers/collection-media-picker'
import { EntityGalleryImageBrowser } from '@/frontend/components/media/pickers/entity-gallery-image-browser'
import { SavedAudioBrowser } from '@/frontend/components/media/pickers/saved-audio-browser'
import { UniverseAudioBrowser } from '@/frontend/components/media/pickers/universe-audio-browser'
import { UniverseImageBrowser } from '@/frontend/components/media/pickers/universe-image-browser'
import { VideoBrowser } from '@/frontend/components/media/pickers/video-browser'
import { useUniverseMediaAssets } from '@/frontend/lib/media/use-media-assets'
import { DesktopSessionProvider, useDesktopSession } from '@/frontend/lib/session/desktop-session'
import { useUniverseCharacters } from '@/frontend/lib/worlds/entities/use-universe-entities'
import { useMovies } from '@/frontend/lib/worlds/projects/use-project'
import { useUniverseList } from '@/frontend/lib/worlds/universes/use-universe-list'
import { Opener } from './opener'
import { Section } from './section'

/**
 * `as const` keeps the literal names, so each can be passed on as the `entityType` of a
 * `VideoBrowser`. Another name here adds another opener.
 */
const videoSources = ['universe', 'character', 'project', 'finalCut'] as const

/** The pickers with what a local service holds: `npm run cloud` starts it. */
export function UniversePickers() {
  // The provider has to sit above the component that calls `useDesktopSession`, which is why the
  // pickers are a component of their own.
  return (
    <DesktopSessionProvider>
      <PickersOfUniverse />
    </DesktopSessionProvider>
  )
}

function PickersOfUniverse() {
  const { status } = useDesktopSession()
  // The default covers the time before any data is there. Then, as with an empty list, `universe`
  // is undefined instead of the destructuring throwing.
  const { data: [universe] = [] } = useUniverseList()
  // The latest choice from any picker replaces the one before, so the inline browser gets a list
  // of one even though it has `multiSelect`.
  const [picked, setPicked] = useState('')
  // Without a character the two character openers are left out, while the video openers stay and
  // get an undefined `entityId`.
  const { data: [character] = [] } = useUniverseCharacters(universe?.id)
  const { data: [movie] = [] } = useMovies(universe?.id)
  // The collection picker is handed these assets as its `members`, whereas the browsers of the
  // universe get only its id, some with its name.
  const { assets: members } = useUniverseMediaAssets({ universeId: universe?.id ?? '' })
  // The early returns must stay below the hooks, since React needs the same hooks in the same
  // order on each render. Any status but `authenticated` ends here. The link works from the kit's
  // own address because its Vite server passes `/login` on to the service.
  if (status !== 'authenticated') return <a href="/login">Sign in to a local service to see its media</a>
  if (!universe) return 'The service holds no universe.'
  // From here on the id is surely there. The new names match the props of the pickers, so they can
  // be spread in shorthand.
  const { id: universeId, name: universeName } = universe
  // Each opener hands its open flag and close action to the function inside it, so no open state
  // is kept here. The browser at the end is inline and always open, hence its empty close action.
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
        {videoSources.map((entityType) => (
          <Opener key={entityType} name={`Videos of ${entityType}`}>
            {(isOpen, onCloseAction) => (
              <VideoBrowser
                {...{ isOpen, onCloseAction, entityType, universeId }}
                entityId={character?.id}
                projectId={movie?.id}
                onSelectVideoAction={setPicked}
              />
            )}
          </Opener>
        ))}
        <Opener name="Universe audio">
          {(isOpen, onCloseAction) => (
            <UniverseAudioBrowser
              {...{ isOpen, onCloseAction, universeId, universeName }}
              onSelectAudioAction={setPicked}
            />
          )}
        </Opener>
        {character && (
          <>
            <Opener name="Character images">
              {(isOpen, onCloseAction) => (
                <EntityGalleryImageBrowser
                  {...{ isOpen, onCloseAction, universeId }}
                  entityType="character"
                  entityId={character.id}
                  onSelectImageAction={setPicked}
                />
              )}
            </Opener>
            <Opener name="Character audio">
              {(isOpen, onCloseAction) => (
                <SavedAudioBrowser
                  {...{ isOpen, onCloseAction }}
                  entityType="character"
                  entityId={character.id}
                  onSelectAudioAction={setPicked}
                />
              )}
            </Opener>
          </>
        )}
        <Opener name="Collection">
          {(isOpen, onCloseAction) => (
            <CollectionMediaPicker
              {...{ isOpen, onCloseAction, members }}
              collectionName="Mood board"
              mediaTypes={['video', 'image']}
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
