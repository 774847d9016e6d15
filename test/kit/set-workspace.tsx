/*
 * Offers one button for each way of opening the set workspace, and gives each its own props.
 * Importing builtSet also runs the set jobs module, which replaces window.fetch, so the workspace
 * talks to that service and not to a real one.
 */
import { PlaceSetWorkspace } from '@/frontend/components/sets/workspace/place-set-workspace'
import type { PlaceSetWorkspaceProps } from '@/frontend/components/sets/workspace/place-set-workspace-props'
import type { SetBuildScope } from '@/frontend/lib/sets/building/set-job'
import { wait } from '@/frontend/lib/values/wait'
import { Opener } from './opener'
import { Section } from './section'
import { builtSet } from './set-jobs-service'

const place: SetBuildScope = { universe_id: 'kit', entity_type: 'place', entity_id: 'kit' }
/**
 * The type comes after the spread, or 'place' would win.
 */
const scene: SetBuildScope = { ...place, entity_type: 'scene' }
/**
 * Stands in for handlers that take time: the promise settles after 600 ms.
 */
const soon = () => wait(600)

/** How different pages open it. */
const openings: Record<string, Partial<PlaceSetWorkspaceProps>> = {
  'Build the set of a place': { onRefresh: soon },
  'Open a set of a place': { initialSplatURL: builtSet, entityName: 'Lantern Row', assetLabel: 'Splat 1' },
  'Build a set for a shot': { scope: scene, initialFormat: '9:16', onUseFrame: soon, onUseSet: soon },
}

/** The workspace in which sets are built, with a service of its own. */
export const SetWorkspace = () => (
  <Section title="Set workspace">
    {Object.entries(openings).map(([name, props]) => (
      <Opener key={name} name={name}>
        {(isOpen, close) => <PlaceSetWorkspace scope={place} isOpen={isOpen} onClose={close} {...props} />}
      </Opener>
    ))}
  </Section>
)
