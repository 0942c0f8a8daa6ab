// A mail's link leads to the app, which spends the token. The library's own links would spend it on the way.
import type { Mail } from './mailbox.ts';

export function verificationMail(origin: string, to: string, token: string): Mail {
  return {
    to,
    subject: 'Verify your email',
    text: "Welcome to Kestova! Open the link within an hour to activate your account. If you didn't sign up, leave it closed: somebody else would know the password.",
    link: `${origin}/auth-result?token=${token}`,
  };
}

/** After sign-ups with different passwords. */
export function disputedMail(origin: string, to: string, token: string): Mail {
  return {
    to,
    subject: 'Verify your email',
    text: 'You or somebody else signed up with this address more than once, with different passwords. To keep strangers out, none of them counts: open the link within an hour, and choose the one for your account.',
    link: `${origin}/auth-result?token=${token}`,
  };
}

export function alreadyRegisteredMail(origin: string, to: string): Mail {
  return {
    to,
    subject: 'You already have an account',
    text: 'Somebody, probably you, tried to sign up with this address. Nothing has changed: sign in as before, or choose "Forgot password?" to set a new password.',
    link: `${origin}/`,
  };
}

/** The first of an address change's two mails, to the current address. */
export function changeApprovalMail(origin: string, to: string, newEmail: string, token: string): Mail {
  return {
    to,
    subject: 'Confirm your email change',
    text: `Open the link to change your address to ${newEmail}. We will then send a last link there.`,
    link: `${origin}/auth-result?token=${token}&changeEmail=true&newEmail=${encodeURIComponent(newEmail)}`,
  };
}

export function newAddressMail(origin: string, to: string, token: string): Mail {
  return {
    to,
    subject: 'Verify your new email',
    text: "Open the link within an hour, and this becomes the address of your Kestova account. If you didn't ask for this, leave it closed: the account would be somebody else's.",
    link: `${origin}/auth-result?token=${token}&changeEmail=true`,
  };
}

/** This one link is the library's: it checks the token without spending it, and leads on to the app. */
export function passwordMail(to: string, link: string): Mail {
  return {
    to,
    subject: 'Set your password',
    text: "Open the link within an hour to choose a new password. If you didn't ask for this, nothing changes.",
    link,
  };
}

export function deletionMail(origin: string, to: string, token: string): Mail {
  return {
    to,
    subject: 'Confirm account deletion',
    text: 'Open the link within a day to delete your account for good. Until you confirm there, it stays active.',
    link: `${origin}/delete-account#token=${token}`,
  };
}
