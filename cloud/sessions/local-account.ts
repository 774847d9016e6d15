import { userInfo } from 'node:os'
import { text } from '@/frontend/lib/language/text'
import type { Database } from '../records/database'
import { Refusal } from '../records/refusal'
import { isEmailAddress } from './email-address'
import { lastUser } from './users'

interface Account {
  name: string
  email: string
}

/** What the form is filled with, so that one click is enough: the last user, at first the computer's own. */
export function suggestedAccount(database: Database): Account {
  const last = lastUser(database)
  if (last) return last
  const user = computerUser()
  return { name: user.charAt(0).toUpperCase() + user.slice(1), email: `${user}@localhost` }
}

export function enteredAccount(form: Record<string, unknown>): Account {
  const [name, email] = [form.name, form.email].map((value) =>
    typeof value === 'string' ? value.trim() : '',
  )
  if (!name || name.length > 80) throw new Refusal(422, text('Enter your name, in at most 80 characters.'))
  if (!isEmailAddress(email)) {
    throw new Refusal(422, text('Enter an email address, such as ada@example.com.'))
  }
  return { name, email }
}

function computerUser(): string {
  try {
    return userInfo().username
  } catch {
    // Some containers run without an entry for their user.
    return 'studio'
  }
}
