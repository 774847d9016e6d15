/*
 * Decides what stands in the middle of a picture and builds it as one mesh with the measures
 * needed to frame it. People go before animals, animals before things, and a landmark is the last
 * choice. Most branches collect members, let inRow join them, and then add what depends on the
 * width of the row, such as a shared seat or a table. Parts draw from idea.random as they are
 * built, so changing the order of calls changes which draw each one gets.
 */
import type { Idea } from '../idea'
import { buildLandmark } from '../landmarks/all-landmarks'
import { Mesh } from '../render/mesh'
import { makeThing } from '../things/all-things'
import { dyed } from '../words/colour-near'
import type { Who } from '../words/people'
import type { Pose, Seat } from '../words/poses'
import type { Landmark, Setting } from '../words/settings'
import { beasts, isFlying } from './animals'
import { heldBy, lyingPerson, type Posed, rider, somebody, standing } from './people'
import { inRow, type Member } from './row'
import { seatFor } from './seats'
import { addTable, stillLife } from './still-life'
import { boundsOf, framingOf, type Subject } from './subject'

/** Nobody counts more in a picture. */
const mostPeople = 8

/**
 * Returns undefined when nothing fits, for instance when the words name only a landmark that isn't
 * in near. Only the first landmark is looked at. The branches rely on these length checks, since
 * they read the first entry without asking again.
 */
export function subjectOf(idea: Idea): Subject | undefined {
  if (idea.people.length > 0) return peopleAndAnimals(idea)
  if (idea.animals.length > 0) return animalsAlone(idea)
  if (idea.things.length > 0 && isAboutThings(idea)) return stillLife(idea)
  const [landmark] = idea.landmarks
  return landmark && near.has(landmark) ? landmarkAlone(idea, landmark) : undefined
}

/** "A street with lanterns" shows a street, "a lantern in a street" a lantern. */
function isAboutThings({ things, settings, landmarks, named, framing }: Idea): boolean {
  if (framing === 'close') return true
  // A thing without a known position counts as 0, so no place can come before it; a place without
  // one counts as Infinity and never wins.
  const first = named[things[0]!]?.at ?? 0
  return ![...settings, ...landmarks].some(
    (place) => place !== 'room' && (named[place]?.at ?? Infinity) < first,
  )
}

/** Where people sit without a seat. */
const grounds = new Set<Setting>([
  'meadow',
  'forest',
  'beach',
  'mountains',
  'desert',
  'lake',
  'harbour',
  'cave',
  'space',
])

const isLow = (pose?: Pose) => pose === 'sleeps' || pose === 'lies'

function peopleAndAnimals(idea: Idea): Subject {
  const { people, animals, angle, random } = idea
  const [first] = people as [Who]
  const fine = framingOf(idea, { kind: 'person' }) !== 'wide' && people.length < 4
  const count = people.reduce((sum, who) => sum + who.count, 0)
  // The first person's pose decides for the whole picture. Nobody lies on a chair: with one, the
  // code goes on and posedPeople makes them sit.
  if (isLow(first.pose) && idea.seat !== 'chair') return sleepers(idea, first, fine)
  // Without an animal to ride this stays undefined, and the rider is then posed like anybody else,
  // with the riding dropped.
  const mounted = first.pose === 'rides' && count === 1 ? rider(idea, first, fine) : undefined
  if (mounted) {
    return { ...mounted, kind: 'animal', eyes: mounted.height * 0.8, turn: 0, lift: 0, isWhole: true }
  }

  const members =
    angle === 'around' && count === 1 && first.pose !== 'spreads'
      ? turnaround(idea, first, fine)
      : posedPeople(idea, fine)
  // The number of people is passed as the limit, so there are never more vehicles than riders to
  // go with them.
  const vehicle = idea.landmarks.find((one) => one === 'bicycle' || one === 'motorbike')
  const pets = [
    ...animals.flatMap((kind) => beasts(idea, kind, 4)),
    ...besidePeople(idea),
    ...(vehicle ? builtMembers(idea, vehicle, count) : []),
  ]
  const { mesh, wide, tall, lamps } = inRow([...members, ...pets], pets.length > 0 ? 0.1 : 0.04)
  const { seat, touches } = idea
  const isSeated = members.some(({ look }) => look.pose === 'sits')
  // This seat is shared and needs the width of the finished row. Chairs are already in the
  // members' own meshes.
  if (isSeated && seat && seat !== 'chair') mesh.add(seatFor(seat, wide).mesh, { at: [0, 0, -0.04] })
  const atTable = touches.includes('table')
  if (atTable) addTable(mesh, Math.max(1.2, wide + 0.2), 0, 0.72)

  // Animals, things and vehicles count too: one person with a dog is a group, faces forward and
  // keeps its width.
  const isGroup = members.length + pets.length > 1
  const heights = members.map(({ figure }) => figure.height)
  const isMoving = members.some(({ look }) => look.pose === 'walks' || look.pose === 'rests')
  // Who wants to see a face sees it, whatever the feet do.
  const showsPose = !idea.framing && (isMoving || (isSeated && !atTable))
  // A single person seen from the front turns by up to 0.25 radians either way. Groups also show
  // whole bodies when heights differ much: 1.2 beside 1.8 is below 1.44, so the small one isn't
  // cut off.
  return {
    mesh,
    kind: 'person',
    eyes: members[0]!.figure.eyes,
    height: Math.max(...heights),
    turn: angle === 'behind' ? Math.PI : angle === 'side' ? 1.35 : isGroup ? 0 : (random() - 0.5) * 0.5,
    lift: 0,
    wide: isGroup || atTable ? wide : 0,
    tall,
    hat: Math.max(0, ...members.map(({ figure }) => boundsOf(figure.mesh).high - figure.height)),
    isWhole:
      angle === 'around' || pets.length > 0 || showsPose || Math.min(...heights) < Math.max(...heights) * 0.8,
    lamps,
    landmark: vehicle,
  }
}

/** The same person from the front, from the side and from behind. */
function turnaround(idea: Idea, who: Who, fine: boolean): Posed[] {
  // Built once and copied three times, so all views share the same look and the person is noted
  // only once in idea.drawn.
  const posed = somebody(idea, { ...who, pose: undefined }, { fine })
  return [0, Math.PI / 2, Math.PI].map((turn) => ({ ...posed, mesh: new Mesh().add(posed.mesh, { turn }) }))
}

/** All people of a picture, each on their own feet, on the ground or on a seat. */
function posedPeople(idea: Idea, fine: boolean): Posed[] {
  const { people, seat, settings, touches } = idea
  const isOffered = seat !== undefined || touches.includes('table')
  // A seat or a table wins over the ground: people at a table in a meadow sit on chairs.
  const onGround = !isOffered && settings.some((setting) => grounds.has(setting))
  return people
    .flatMap((who) => Array.from({ length: who.count }, (_, number) => ({ who, number })))
    .slice(0, mostPeople)
    .map(({ who, number }, index) => {
      const own = who.pose === 'rides' ? undefined : who.pose
      // Whoever has no pose, or would lie, sits down when there is a seat or table; poses such as
      // walking stay.
      const pose = isOffered && (own === undefined || isLow(own)) ? 'sits' : own
      // The index runs through the whole picture while number starts again for each entry, so only
      // the very first person is treated as first.
      const thing = heldBy(idea, who, index === 0)
      const posed = somebody(idea, { ...who, pose }, { number, fine, thing, onGround })
      // Benches, sofas and beds stand under all of them.
      if (posed.look.pose !== 'sits' || (seat && seat !== 'chair')) return posed
      // Those who sit on the ground have the pose 'rests' by now and never get here. The chair
      // takes the scale of its sitter, so a child's is smaller.
      const chair = seatFor('chair', 0, undefined, posed.figure.scale)
      return { ...posed, mesh: new Mesh().add(chair.mesh).add(posed.mesh) }
    })
}

function sleepers(idea: Idea, who: Who, fine: boolean): Subject {
  const isSomewhere = idea.settings.length + idea.landmarks.length > 0
  const indoors = !isSomewhere || idea.settings.includes('room')
  // A bed is added only in a room or when no place is named; in a forest they lie on the ground.
  const seat: Seat | undefined = idea.seat ?? (indoors ? 'bed' : undefined)
  const people = Array.from({ length: Math.min(who.count, 3) }, (_, number) => {
    const { mesh: body } = lyingPerson(idea, who, { number, fine, inBed: seat === 'bed' })
    // Made anew for each sleeper, so everybody has their own. Without a seat the top is 0 and the
    // body stays on the ground.
    const { mesh, top } = seat ? seatFor(seat, 1.75) : { mesh: new Mesh(), top: 0 }
    mesh.add(body, { at: [0, top, 0.02] })
    return { mesh, height: boundsOf(mesh).high }
  })
  const { mesh, wide, tall } = inRow(people, 0.4)
  const pets = idea.animals.flatMap((kind) => beasts(idea, kind, 2))
  // Added after the row was measured, so pets in front don't change the width or height used for
  // framing.
  for (const [index, pet] of pets.entries()) mesh.add(pet.mesh, { at: [index * 0.7 - 0.2, 0, 0.8] })
  return { mesh, kind: 'animal', eyes: tall * 0.6, height: tall, wide, turn: 0.12, lift: 0, isWhole: true }
}

function besidePeople({ things, named, random }: Idea): Member[] {
  return things.slice(0, 3).flatMap((thing) => {
    // Things with a scale here are the ones heldBy refuses, so nothing is both in a hand and on
    // the ground. All others are left out.
    const scale = standing[thing]
    if (!scale) return []
    const colour = named[thing]?.colour
    const mesh = new Mesh().add(makeThing[thing](colour && dyed(colour), random), { scale })
    return [{ mesh, height: boundsOf(mesh).high }]
  })
}

/** "A rabbit with a watch" has it at its feet. */
function besideAnimals({ things, named, random, seat }: Idea): Member[] {
  const [thing] = things
  // With a seat the row itself is put on it, so it holds nothing but animals.
  if (!thing || seat) return []
  const colour = named[thing]?.colour
  const mesh = makeThing[thing](colour && dyed(colour), random)
  return [{ mesh, height: boundsOf(mesh).high }]
}

function animalsAlone(idea: Idea): Subject {
  const { animals, random } = idea
  const members = [...animals.flatMap((kind) => beasts(idea, kind, 7)), ...besideAnimals(idea)]
  const [kind] = animals as [(typeof animals)[number]]
  // The first kind decides about flight, lift and width for all of them.
  const flies = isFlying(idea, kind)
  const { mesh, wide: across, tall } = inRow(members, flies ? 0.1 : 0.08)
  // Heads and tails come nearer to the viewer than the place where they stand.
  const wide = across * (isLow(idea.named[kind]?.pose) ? 1.45 : flies ? 1 : 1.25)
  const isGroup = members.length > 1
  // Only a low row goes on the seat. Its measures are then taken again, because the seat adds
  // height and may be wider.
  if (idea.seat && tall < 0.8) {
    const { mesh: seat, top } = seatFor(idea.seat, wide * 0.9)
    const whole = seat.add(mesh, { at: [0, top, 0.04] })
    const { left, right, high } = boundsOf(whole)
    return { mesh: whole, eyes: high, height: high, wide: right - left, kind: 'animal', turn: 0, lift: 0 }
  }
  const swims = kind === 'whale' || kind === 'fish'
  // Width is given only where it matters: one animal 2 across and 1.5 tall passes 1.875 and keeps
  // it, a shorter one gets 0.
  return {
    mesh,
    eyes: tall * 0.8,
    height: tall,
    wide: isGroup || flies || isLow(idea.named[kind]?.pose) || across > tall * 1.25 ? wide : 0,
    kind: 'animal',
    turn: isGroup ? 0 : (random() - 0.5) * 0.5,
    lift: flies ? (kind === 'dragon' ? 3.4 : 1.6) : swims ? tall * 0.1 : 0,
  }
}

/** What is small enough to stand where people do. */
const near = new Set<Landmark>([
  'cabin',
  'car',
  'tent',
  'campfire',
  'statue',
  'greatTree',
  'bicycle',
  'streetLamp',
  'motorbike',
  'graves',
  'fountain',
])

function builtMembers(idea: Idea, landmark: Landmark, most: number): Member[] {
  const { count = 1 } = idea.named[landmark] ?? {}
  const built = buildLandmark(idea, landmark)
  // The same built member is repeated, so several tents in a row are alike.
  return Array.from({ length: Math.min(count, most) }, () => built)
}

function landmarkAlone(idea: Idea, landmark: Landmark): Subject {
  const members = builtMembers(idea, landmark, 4)
  const { mesh, wide, tall, lamps } = inRow(members, 0.4)
  return { mesh, eyes: tall * 0.6, height: tall, wide, kind: 'thing', turn: 0, lift: 0, lamps, landmark }
}
