/*
 * Keeps one empty group in `object` for each model id on a list, and fills it once the file has
 * loaded. `show` compares the list with the members: those gone or with another file leave, new
 * ones enter through `enter`, which starts a load and returns at once. When the load ends, the
 * member's status changes and `onChange` is called, unless it has left meanwhile. Callers move the
 * places and never the loaded objects.
 */
import { Group, type Object3D } from 'three'
import type { StageModelsStatus } from '@/frontend/lib/sets/stages/models-status'
import type { StageModel, StageModelLoader } from '../stage-models'

/** What stands somewhere: which model, and whose. */
export interface Standing {
  id: string
  glbUrl: string
  entityName: string
}

interface Member {
  glbUrl: string
  /** Stands where the model does, also before that has loaded. */
  place: Group
  status: StageModelsStatus['status']
  leave: () => void
}

interface ModelGroupOptions {
  loader: StageModelLoader
  opacity?: number
  /** A model has come, or can't be shown. */
  onChange: () => void
  onFailure?: (model: Standing) => void
}

/** Keeps models in step with a list. Only what has another file than before loads. */
export class ModelGroup {
  readonly object = new Group()
  private readonly members = new Map<string, Member>()

  constructor(private readonly options: ModelGroupOptions) {}

  show(models: readonly Standing[]) {
    const wanted = new Map(models.map((model) => [model.id, model]))
    for (const [id, member] of this.members) {
      if (wanted.get(id)?.glbUrl === member.glbUrl) continue
      member.leave()
      this.members.delete(id)
    }
    // A failed member stays on the map, so showing the same list again doesn't retry it. It loads
    // anew once its id has been off the list.
    for (const [id, model] of wanted) if (!this.members.has(id)) this.members.set(id, this.enter(model))
  }

  placeOf(id: string): Object3D | undefined {
    return this.members.get(id)?.place
  }

  /** Whose model a part belongs to. */
  ownerOf(part: Object3D | null): string | undefined {
    for (let object = part; object; object = object.parent) {
      for (const [id, { place }] of this.members) if (place === object) return id
    }
    return undefined
  }

  get status(): StageModelsStatus['status'] {
    const all = [...this.members.values()].map(({ status }) => status)
    // One failed model outweighs others that still load, and an empty group counts as ready.
    return (['failed', 'loading'] as const).find((status) => all.includes(status)) ?? 'ready'
  }

  private enter(model: Standing): Member {
    const { loader, opacity, onChange, onFailure } = this.options
    let standing: StageModel | undefined
    let hasLeft = false
    const place = new Group()
    this.object.add(place)
    const member: Member = {
      glbUrl: model.glbUrl,
      place,
      status: 'loading',
      leave: () => {
        hasLeft = true
        place.removeFromParent()
        standing?.release()
      },
    }
    const load = async () => {
      const loaded = await loader.place(model.glbUrl, opacity)
      standing = loaded
      // Whoever left during the load had nothing to release yet, so it happens here.
      if (hasLeft) loaded.release()
      else place.add(loaded.object)
      member.status = 'ready'
    }
    const fail = (failure: unknown) => {
      member.status = 'failed'
      if (hasLeft) return
      console.warn('A model could not be shown:', failure)
      onFailure?.(model)
    }
    // Runs after success and failure alike, for `fail` turns a rejection into an ordinary end.
    void load()
      .catch(fail)
      .then(() => hasLeft || onChange())
    return member
  }
}
