import { chromium } from 'playwright-core'
import { expect, test } from 'vitest'
import { findChromium } from '@/shell/chromium'
import { showTextEditor } from '../support/text-editor-page'

test('whatever is typed into the editor is kept, and Undo leads back to the first letter', async () => {
  const executablePath = findChromium(process.platform, process.env.PATH)
  await using browser = await chromium.launch({ executablePath })
  const page = await browser.newPage()
  await showTextEditor(page)
  const { keyboard } = page
  const written = page.locator('output')
  const expectText = (text: string) => expect.poll(() => written.textContent()).toBe(text)

  await page.getByLabel('Lore').click()
  await keyboard.type('A lamp')
  await keyboard.press('Enter')
  await keyboard.type('A map')
  await keyboard.press('ControlOrMeta+a')
  await keyboard.press('ControlOrMeta+l')
  await expectText('- A lamp\n- A map')

  await keyboard.press('ArrowRight')
  await keyboard.press('Tab')
  await page.getByLabel('Lore').focus()
  const input = await page.context().newCDPSession(page)
  await input.send('Input.imeSetComposition', { text: 'ちず', selectionStart: 2, selectionEnd: 2 })
  await keyboard.press('ControlOrMeta+z')
  await expectText('- A lamp\n- A mapちず')
  await input.send('Input.insertText', { text: '地図' })
  await expectText('- A lamp\n- A map地図')

  const steps = []
  for (let text = await written.textContent(); text; text = await written.textContent()) {
    steps.unshift(text)
    await keyboard.press('ControlOrMeta+z')
    expect(await written.textContent()).not.toBe(text)
  }
  for (const text of steps) {
    await keyboard.press('ControlOrMeta+Shift+z')
    await expectText(text)
  }
  await keyboard.type('!')
  await expectText('- A lamp\n- A map地図!')
})
