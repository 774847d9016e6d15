/** Addresses without a domain's ending are fine: people sign in on their own machine. */
export const isEmailAddress = (email: string | undefined): email is string =>
  email !== undefined && email.length <= 254 && /^[^\s@]+@[^\s@]+$/.test(email)
