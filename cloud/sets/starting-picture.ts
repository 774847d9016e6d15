/*
 * Turns a description into the first view of a set. All that depends on the request is settled in
 * order, and make draws from that plain data into the job's folder. The world is returned beside
 * the view, so that later steps can go on from it.
 */
import { join } from 'node:path'
import { draw } from '../artists/artists'
import type { PictureSize } from '../artists/picture-size'
import type { DescribedWorld } from '../artists/pictures/sets/photograph-world'
import { knownWorld } from '../making/prompts/known-world'
import { Refusal } from '../records/refusal'
import { sentSeed, sentText } from '../records/sent-values'
import { sentGrid } from './sent-cameras'
import type { SetTask } from './set-task'

const longestPrompt = 4000

/** Draws a place as it is described. */
export const startingPicture: SetTask<{ world: DescribedWorld; size: PictureSize }> = {
  kind: 'set_starting_image',
  async order({ store, body }, owner) {
    const prompt = sentText(body.prompt).slice(0, longestPrompt)
    if (!prompt) throw new Refusal(422, 'Describe the place.')
    const size = sentGrid(body.target_grid)
    // Takes the place of the request's body for knownWorld, so that the ids come from the owner
    // that was found. A scene passes on its universe alone.
    const about = { entityId: owner.kind === 'place' ? owner.id : undefined, universeId: owner.universeId }
    const world: DescribedWorld = {
      prompt,
      known: knownWorld({ store, body: about }, prompt),
      seed: sentSeed(body.seed),
      take: 0,
      shape: size.width / size.height,
      isSet: true,
    }
    return { price: 'set/starting-image', task: { world, size } }
  },
  async make({ world, size }, { folder, signal }) {
    const picture = join(folder, 'view.png')
    const camera = await draw('photographWorld', { world, size, picture }, signal)
    return { views: [{ picture, camera, isInWorld: true }], world }
  },
}
