interface Ears {
  /** Somebody may be beginning to speak. Browsers hardly let that through while they play a voice themselves. */
  onHint: () => void
  /** Somebody has begun to speak. */
  onBegin: () => void
  /** What was said up to a pause, with a breath before and after it. */
  onSentence: (sound: Buffer) => void
}

const packetsIn = (ms: number) => ms / 20

/** Decibels below the loudest possible sound. */
const speechLevel = 42
/** How far speech stands out of what is always heard. */
const distance = 12
const usualRoom = 60
const hint = packetsIn(40)
const firstSign = packetsIn(120)
const pause = packetsIn(700)
/** Where somebody is interrupted, browsers let the first word through only quietly. */
const breath = packetsIn(800)
/** More of what follows a sentence would be taken for one more word. */
const end = packetsIn(160)
/** A cough is no sentence. */
const shortest = packetsIn(240)
const longest = packetsIn(20_000)

/** Finds the sentences in what a microphone hears, fiftieth by fiftieth of a second. */
export function noticeSentences({
  onHint,
  onBegin,
  onSentence,
}: Ears): (sound: Buffer, level: number) => void {
  let heard: Buffer[] = []
  /** Whoever speaks is quiet for a moment now and then. What is heard even then is a fan or a street. */
  let lately = Array<number>(packetsIn(3000)).fill(usualRoom)
  let loud = 0
  let quiet = 0
  let isSpeaking = false

  return (sound, level) => {
    heard.push(sound)
    lately = [...lately.slice(1), level]
    const isLoud = level < Math.min(speechLevel, Math.max(...lately) - distance)

    if (!isSpeaking) {
      loud = isLoud ? loud + 1 : Math.max(0, loud - 0.5)
      if (isLoud && loud >= hint) onHint()
      if (loud < firstSign) {
        heard = heard.slice(-(breath + firstSign))
        return
      }
      isSpeaking = true
      quiet = 0
      onBegin()
      return
    }

    if (isLoud) loud++
    quiet = isLoud ? 0 : quiet + 1
    if (quiet < pause && heard.length < longest) return
    if (loud >= shortest) onSentence(Buffer.concat(heard.slice(0, heard.length - quiet + end)))
    heard = []
    loud = 0
    isSpeaking = false
  }
}
