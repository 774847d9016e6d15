/*
 * Holds one group per layout object and fills it with a built shape at once, or with a model once
 * that has loaded. `show` compares the new objects with the members by id, removes and enters what
 * differs, and then puts each one in place. Each member owns a material and a `leave` function
 * that frees what it holds. The overall status is worked out from the members whenever it is read.
 */
import { Group, Mesh, type MeshStandardMaterial, type Object3D } from 'three'
import { materialsOf } from '@/frontend/components/media/viewers-3d/matte'
import type { StageModel, StageModelLoader } from '@/frontend/components/media/viewers-3d/stage-models'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import type { SceneLayoutObject } from '@/frontend/lib/sets/building/layout-document'
import { buildLayoutShape, layoutMaterial } from './layout-shape'

export type ModelsStatus = 'ready' | 'loading' | 'failed'

interface Member {
  object: SceneLayoutObject
  /** Stands where the object does, also before its model has loaded. */
  place: Group
  /**
   * Shared by the parts without a colour of their own, so recolouring needs no new meshes.
   */
  material: MeshStandardMaterial
  status: ModelsStatus
  /**
   * Each load wraps this function, so that leaving also releases the model or tells a pending load
   * to give up.
   */
  leave: () => void
}

/** Keeps what is drawn in step with a layout. Only an object with another shape or model is built anew. */
export class LayoutMembers {
  readonly group = new Group()
  private readonly members = new Map<string, Member>()

  constructor(
    private readonly loader: StageModelLoader,
    /** A model has come, or can't be shown. */
    private readonly onChange: () => void,
  ) {}

  show(objects: readonly SceneLayoutObject[]) {
    // Of objects with the same id, the last one counts.
    const wanted = new Map(objects.map((object) => [object.id, object]))
    for (const [id, { object, leave }] of this.members) {
      const next = wanted.get(id)
      // A new colour, position, rotation or size keeps the member, and with it a model that has
      // already loaded.
      if (next?.kind === object.kind && next.url === object.url) continue
      leave()
      this.members.delete(id)
    }
    for (const [id, object] of wanted) {
      const member = this.members.get(id) ?? this.enter(object)
      this.members.set(id, member)
      if (member.object !== object) member.material.color.set(object.color)
      member.object = object
      this.putBack(id)
    }
  }

  /** Asks anew for the models that could not be loaded. */
  retry() {
    // Loads under way are not started twice. The restarted ones are `loading` by the time
    // `onChange` is called.
    for (const member of this.members.values()) if (member.status === 'failed') void this.load(member)
    this.onChange()
  }

  /** Has an object stand where the layout says. */
  putBack(id: string) {
    // Dropping a drag can ask for an object that the layout has just lost.
    const member = this.members.get(id)
    if (!member) return
    const { place, object } = member
    place.position.set(...object.position)
    place.rotation.set(...object.rotation, 'XYZ')
    place.scale.set(...object.scale)
  }

  placeOf(id: string | undefined): Group | undefined {
    return id === undefined ? undefined : this.members.get(id)?.place
  }

  objectOf(id: string): SceneLayoutObject | undefined {
    return this.members.get(id)?.object
  }

  /** Which object a part belongs to. */
  ownerOf(part: Object3D | undefined): string | undefined {
    // A hit is usually a mesh deep inside a model, so this climbs until it meets a member's group.
    for (let object = part ?? null; object; object = object.parent) {
      for (const [id, { place }] of this.members) if (place === object) return id
    }
    return undefined
  }

  get status(): ModelsStatus {
    const all = [...this.members.values()].map(({ status }) => status)
    // One failure outweighs models still loading, and an empty layout is ready.
    return (['failed', 'loading'] as const).find((status) => all.includes(status)) ?? 'ready'
  }

  private enter(object: SceneLayoutObject): Member {
    const { kind, color } = object
    const place = new Group()
    const material = layoutMaterial(color)
    this.group.add(place)
    // A model without a URL is built like a shape and is ready at once.
    const isModel = kind === 'model' && Boolean(object.url)
    const member: Member = {
      object,
      place,
      material,
      status: 'ready',
      leave: () => {
        place.removeFromParent()
        // A model's geometry is left to the model's own release.
        if (!isModel) releaseShape(place)
        material.dispose()
      },
    }
    if (isModel) void this.load(member)
    else place.add(castShadows(buildLayoutShape(kind, material)))
    return member
  }

  private async load(member: Member) {
    const { object, place, material, leave } = member
    member.status = 'loading'
    let model: StageModel | undefined
    let hasLeft = false
    // Set before the wait, so that a member removed meanwhile is noticed when its model arrives.
    member.leave = () => {
      hasLeft = true
      model?.release()
      leave()
    }
    try {
      model = await this.loader.place(normalizeMediaUrl(object.url))
      // On leaving there was no model yet to release, so it is done here, and no change is
      // reported.
      if (hasLeft) {
        model.release()
        return
      }
      model.object.traverse((part) => part instanceof Mesh && (part.material = material))
      place.add(castShadows(model.object))
      member.status = 'ready'
    } catch (failure) {
      if (hasLeft) return
      console.warn('A model of a layout could not be shown:', failure)
      member.status = 'failed'
    }
    this.onChange()
  }
}

function castShadows(object: Object3D): Object3D {
  object.traverse((part) => {
    part.castShadow = true
    part.receiveShadow = true
  })
  return object
}

/**
 * Parts with their own colour have materials that the member doesn't hold, so each mesh is asked
 * for its own.
 */
function releaseShape(place: Group) {
  place.traverse((part) => {
    if (!(part instanceof Mesh)) return
    part.geometry.dispose()
    for (const material of materialsOf(part)) material.dispose()
  })
}
