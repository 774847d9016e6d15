/*
 * Runs one journey in which a recorded question is fed to the microphone and the spoken answer is
 * measured in the page. The studio gets the sound file when it starts, so both talks, first in the
 * side panel and then in a character's chat, hear the same sentence. In between, the browser's
 * connection class is swapped for one that leaves its newest instance on window, where the
 * loudness check finds it.
 */
import { execFileSync } from 'node:child_process'
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, onTestFinished, test } from 'vitest'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

/**
 * A sound file for the microphone. It begins anew whenever the microphone is opened, and is silent until the slowest
 * machine is connected.
 */
function spoken(sentence: string): string {
  const folder = mkdtempSync(join(tmpdir(), 'tembrel-spoken-'))
  onTestFinished(() => rmSync(folder, { recursive: true }))
  // The delay counts in milliseconds, so 8 s of silence come before the words, and apad adds 20 s
  // after them. The sentence stands in single quotes inside the filter, so it must hold no
  // apostrophe.
  const source = `flite=text='${sentence}':voice=rms,aresample=48000,adelay=8000,apad=pad_dur=20`
  const file = join(folder, 'spoken.wav')
  execFileSync('ffmpeg', ['-v', 'error', '-f', 'lavfi', '-i', source, file])
  return file
}

test('Ravo and a character hear what is asked, and answer aloud in their chats', async () => {
  const studio = await startStudio({ environment: { TEMBREL_TEST_MICROPHONE: spoken('Who is Milo Fenn?') } })
  await signIn(studio, { hasSample: true })
  const { page } = studio
  await page.getByRole('link', { name: 'Emberlane' }).first().click()
  // The swap lives only in the current document. It has to come before the voice button is
  // pressed, and a full page load before the measurement would undo it.
  await page.evaluate(() => {
    const Connection = class extends RTCPeerConnection {
      constructor() {
        super()
        Object.assign(window, { connection: this })
      }
    }
    Object.assign(window, { RTCPeerConnection: Connection })
  })
  const loudness = () =>
    page.evaluate(async () => {
      const { connection } = window as unknown as { connection: RTCPeerConnection }
      const reports = [...(await connection.getStats()).values()] as { totalAudioEnergy?: number }[]
      // Reports without the field count as 0. With no reports at all the maximum is -Infinity,
      // which merely keeps the poll going.
      return Math.max(...reports.map(({ totalAudioEnergy = 0 }) => totalAudioEnergy))
    })

  await page.keyboard.press('Control+Shift+K')
  const panel = page.getByRole('complementary', { name: 'Ravo' })
  await panel.getByRole('button', { name: 'Talk to Ravo' }).click()
  await panel.getByText('Who is Milo Fenn?').waitFor({ timeout: 60_000 })
  await panel.getByRole('link', { name: 'Milo Fenn' }).first().waitFor()
  // The energy adds up over the life of a connection, so a poll that comes after the words have
  // ended still sees them.
  await expect.poll(loudness).toBeGreaterThan(0.01)
  // Nobody talks to a chat that they have closed.
  await page.keyboard.press('Escape')
  await page.keyboard.press('Control+Shift+K')
  // The button offers a talk again, so opening the panel anew has not resumed the old one.
  await panel.getByRole('button', { name: 'Talk to Ravo' }).waitFor()
  await page.keyboard.press('Escape')

  await page.getByRole('link', { name: 'Tove Aldern' }).first().click()
  await page.getByRole('tab', { name: 'Conversations' }).click()
  await page.getByRole('button', { name: 'New chat' }).click()
  // Without exact, the name would match any button that has "talk" somewhere in its name.
  await page.getByRole('button', { name: 'Talk', exact: true }).click()
  await page.getByText('Milo Fenn is my friend.').waitFor({ timeout: 60_000 })
  await page.getByRole('heading', { name: 'Who is Milo Fenn?' }).waitFor()
  await page.getByRole('button', { name: 'Stop voice' }).click()
  expect(await page.getByRole('textbox', { name: 'Message Tove Aldern' }).isEnabled()).toBe(true)
})
