/*
 * Types into the text editor in a real browser and compares the Markdown that the page writes to
 * its `output` element. One browser serves the whole file, while each test opens a page of its own
 * and so begins with an empty editor. Keys, input methods, pastes and changes from elsewhere all
 * go through the page, and `expectText` polls until the text has settled.
 */
import { type Browser, chromium, type Page } from 'playwright-core'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { findChromium } from '@/shell/chromium'
import { showTextEditor } from '../support/text-editor-page'

let browser: Browser
beforeAll(async () => {
  browser = await chromium.launch({ executablePath: findChromium(process.platform, process.env.PATH) })
})
afterAll(() => browser.close())

/** Opens the editor, and tells what stands in it. */
async function openEditor(page: Page) {
  await showTextEditor(page)
  const written = page.locator('output')
  await page.getByLabel('Lore').click()
  return { written, expectText: (text: string) => expect.poll(() => written.textContent()).toBe(text) }
}

test('whatever is typed into the editor is kept, and Undo leads back to the first letter', async () => {
  const page = await browser.newPage()
  const { keyboard } = page
  const { written, expectText } = await openEditor(page)
  await keyboard.type('A lamp')
  await keyboard.press('Enter')
  await keyboard.type('A map')
  await keyboard.press('ControlOrMeta+a')
  await keyboard.press('ControlOrMeta+l')
  await expectText('- A lamp\n- A map')

  // ArrowRight drops the selection and leaves the caret at its end. Tab and the new focus must not
  // move it: the next characters land behind `A map`.
  await keyboard.press('ArrowRight')
  await keyboard.press('Tab')
  await page.getByLabel('Lore').focus()
  // A composition, as input methods make it, cannot be typed with `keyboard`, so it is sent
  // through the DevTools protocol.
  const input = await page.context().newCDPSession(page)
  await input.send('Input.imeSetComposition', { text: 'ちず', selectionStart: 2, selectionEnd: 2 })
  // Undo in the middle of a composition must leave the text alone, with the unfinished characters
  // still in place.
  await keyboard.press('ControlOrMeta+z')
  await expectText('- A lamp\n- A mapちず')
  // Ends the composition: the final characters replace ちず and do not follow it.
  await input.send('Input.insertText', { text: '地図' })
  await expectText('- A lamp\n- A map地図')

  // Collects the text before each Undo, oldest first, until nothing is left, so that Redo can be
  // checked in the same order.
  const steps = []
  for (let text = await written.textContent(); text; text = await written.textContent()) {
    steps.unshift(text)
    await keyboard.press('ControlOrMeta+z')
    // Each press must change something. Without this check, an Undo that got stuck would keep the
    // loop running for good.
    expect(await written.textContent()).not.toBe(text)
  }
  for (const text of steps) {
    await keyboard.press('ControlOrMeta+Shift+z')
    await expectText(text)
  }
  // Also tells where the caret stands after the last Redo: at the very end.
  await keyboard.type('!')
  await expectText('- A lamp\n- A map地図!')
})

test('what others write in the same text moves no caret, and Undo leaves it there', async () => {
  const page = await browser.newPage()
  const { keyboard } = page
  const { written, expectText } = await openEditor(page)
  /** They have what is written here by now. */
  const writeElsewhere = async (from: string, to: string) => {
    // Gives the page time to pass on the latest typing; otherwise the replacement would start from
    // an older text and drop it.
    await page.waitForTimeout(100)
    const text = (await written.textContent())?.replace(from, to)
    await page.evaluate((detail) => dispatchEvent(new CustomEvent('elsewhere', { detail })), text)
  }
  await keyboard.type('A lamp')
  await keyboard.press('Enter')
  await keyboard.type('A map')
  await writeElsewhere('A lamp', '### Things\n\nAn old lamp')
  await keyboard.type(' of the')
  await writeElsewhere('A map', 'A large map')
  await keyboard.type(' sea')
  await keyboard.press('Enter')
  // An empty line is no part of the text.
  await writeElsewhere('Things', 'Her things')
  await keyboard.type('A key')
  await expectText('### Her things\n\nAn old lamp\n\nA large map of the sea\n\nA key')

  // More presses than there are steps to take back. They remove ` sea` and `A key`, but neither
  // what others wrote nor what was typed before their second change.
  for (let press = 0; press < 9; press++) await keyboard.press('ControlOrMeta+z')
  await expectText('### Her things\n\nAn old lamp\n\nA large map of the')
  for (let press = 0; press < 9; press++) await keyboard.press('ControlOrMeta+Shift+z')
  await expectText('### Her things\n\nAn old lamp\n\nA large map of the sea\n\nA key')
})

test('a line that was selected as a whole is changed alone', async () => {
  const page = await browser.newPage()
  const { keyboard } = page
  const { expectText } = await openEditor(page)
  await keyboard.type('A lamp')
  await keyboard.press('Enter')
  await keyboard.type('A map')
  const line = page.getByLabel('Lore').getByText('A lamp')

  await line.click()
  await keyboard.press('Home')
  // From the start of a line, this selects up to the start of the next one. The selection thus
  // touches `A map`, which must not become a title with it.
  await keyboard.press('Shift+ArrowDown')
  await keyboard.press('ControlOrMeta+h')
  await expectText('### A lamp\n\nA map')
  await page.getByLabel('Lore').getByText('A map').click()
  await keyboard.press('End')
  // The same from below: the selection now reaches up into the first line, which must keep the
  // title it has.
  await keyboard.press('Shift+ArrowUp')
  await keyboard.press('ControlOrMeta+h')
  await expectText('### A lamp\n\n### A map')
  // Three clicks select the whole line. Typing replaces its words, while its title and the line
  // below remain.
  await line.click({ clickCount: 3 })
  await keyboard.type('A key')
  await expectText('### A key\n\n### A map')
})

test('pasted lists stay lists, and of pasted lines only the selected one becomes a title', async () => {
  const page = await browser.newPage()
  const { expectText } = await openEditor(page)
  await page.getByLabel('Lore').evaluate((lore) => {
    const clipboardData = new DataTransfer()
    // Bullets followed by a tab, as word processors put them on the clipboard, must come out as
    // Markdown list items.
    clipboardData.setData('text/plain', 'A lamp\nIt burns\nThings\n•\tA map\n•\tA key\nThe end')
    lore.dispatchEvent(new ClipboardEvent('paste', { clipboardData, cancelable: true }))
  })
  // The caret stands behind `The end` after the paste. Three lines up, past `A key` and `A map`,
  // is `Things`, which is then selected from end to end and made a title.
  for (const key of ['ArrowUp', 'ArrowUp', 'ArrowUp', 'Home', 'Shift+End', 'ControlOrMeta+h']) {
    await page.keyboard.press(key)
  }
  await expectText('A lamp\nIt burns\n\n### Things\n\n- A map\n- A key\n\nThe end')
  // The title is still selected, so the typing replaces its word and keeps its level.
  await page.keyboard.type('Maps')
  await expectText('A lamp\nIt burns\n\n### Maps\n\n- A map\n- A key\n\nThe end')
})
