/*
 * Takes a production plan from a new draft through a refused cycle, a saved repair and an unsaved
 * addition to its publication. The graph is changed by keys and by clicks on its cards, and the
 * alert and the save button tell whether it is valid. At the end the published cards are compared
 * with what was last shown, not with what was last saved.
 */
import { expect, test } from 'vitest'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('a production begins as a draft, is arranged as a graph, and published as it is shown', async () => {
  const studio = await startStudio()
  await signIn(studio, { hasSample: true })
  const { page } = studio
  await page.goto(new URL('/studio/books', page.url()).href)
  await page.getByRole('link', { name: 'Milo Draws the Dark' }).first().click()
  await page.getByRole('button', { name: 'More actions' }).click()
  await page.getByRole('menuitem', { name: 'Open production factory' }).click()
  const factory = page.getByRole('dialog', { name: 'Paper production factory' })
  const press = (name: string) => factory.getByRole('button', { name, exact: true }).click()
  // Cards are told apart by their exact heading, so a card that only mentions a title elsewhere
  // isn't taken. Two steps may share a title, and then both match.
  const card = (title: string) =>
    factory
      .locator('.react-flow__node')
      .filter({ has: page.getByRole('heading', { name: title, exact: true }) })

  await press('New production run')
  await factory.getByRole('textbox', { name: 'Production plan name' }).fill('Two evenings')
  await press('Create draft')
  await press('Two evenings')
  await factory.getByRole('tab', { name: 'Plan' }).click()

  // Two steps that wait for each other can't be saved.
  const save = factory.getByRole('button', { name: 'Save draft' })
  const link = async (from: string, to: string) => {
    await factory.getByRole('button', { name: `What comes after ${from}`, exact: true }).press('Enter')
    await factory.getByRole('button', { name: `What comes before ${to}`, exact: true }).press('Enter')
  }
  // Script already leads to Export PDF by way of other steps, so a link back closes the circle.
  await link('Export PDF', 'Script')
  await factory.getByRole('alert').getByText('contains a cycle').waitFor()
  expect(await save.isDisabled()).toBe(true)
  // The circle runs through QA. Once that step is gone with its links, the plan is valid again,
  // though the link back remains.
  await card('QA').click()
  await page.keyboard.press('Delete')
  await factory.getByRole('alert').waitFor({ state: 'detached' })
  await save.click()
  await factory.getByText('Unsaved changes').waitFor({ state: 'detached' })

  // What is added after the save is kept while other tabs show, and whoever closes the window is asked about it.
  await press('Add step')
  await factory.getByRole('region', { name: 'Add step' }).getByRole('button', { name: 'Continuity' }).click()
  // The second Continuity step has an id of its own, which keeps its gate apart from that of the
  // first.
  await factory.getByRole('combobox', { name: 'continuity_2 gate' }).click()
  await page.getByRole('option', { name: 'No gate' }).click()
  await factory.getByRole('tab', { name: 'Overview' }).click()
  await page.keyboard.press('Escape')
  await page.getByRole('button', { name: 'Keep editing' }).click()
  // Save wasn't pressed after the step was added, so publishing has to take the unsaved changes
  // along.
  await press('Publish plan')
  await factory.getByRole('button', { name: 'Start production' }).first().waitFor()
  await factory.getByRole('tab', { name: 'Plan' }).click()
  await factory.getByText('This plan is materialized').waitFor()
  // The list must hold exactly two cards in this order: the first still has its approval, and the
  // added one, set to no gate, has none.
  expect(await card('Continuity').allInnerTexts()).toEqual([
    expect.stringContaining('Continuity approval'),
    expect.not.stringContaining('approval'),
  ])
  expect(await card('QA').count()).toBe(0)
})
