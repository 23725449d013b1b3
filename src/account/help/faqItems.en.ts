/*
 * Holds the English questions and answers as plain data, with the long microphone answer kept
 * apart from the list. faqItems puts this list beside those of the other languages, and
 * useFaqSearch picks one by language and filters it. The search joins category, question and
 * answer into one text, so a word in any of them brings up the entry, while the icon is not
 * searched. Position matters as well as wording: the last entry is the one that a microphone topic
 * leads to.
 */
import type { FaqItem } from './FaqItem';

/**
 * The marks are those that readHelpBlocks knows: `## ` for a heading, `- ` for a bullet. Each
 * bullet must stay on one line, since a continuation line would end the list and begin a
 * paragraph. The codes 530 to 533 are search words: a topic with code 531 searches for "531", and
 * the tests expect this entry alone. So none of these codes may occur in another entry, not even
 * as part of a longer number. The headings and the first word of each bullet are also what the
 * tests compare with the other languages.
 */
const microphoneErrors = `Find the section with the code shown in the red banner of your meeting. Fix the device or the permission as described there, then go back to the meeting and resume it.

## 530 — Audio capture permission denied

- **Windows — Chrome:** Select the icon to the left of the address and allow the microphone. Then open Windows Settings, Privacy & security, Microphone, and let desktop apps use it. Reload the page.
- **Windows — Firefox:** Select the crossed-out microphone to the left of the address and remove the block. Check that Windows lets desktop apps use the microphone, then reload the page and allow access when asked.
- **macOS — Safari, Chrome:** Allow the microphone in the browser: in Safari under Settings, Websites, Microphone; in Chrome with the icon to the left of the address. Then open System Settings, Privacy & Security, Microphone, and turn your browser on.
- **Android — Chrome, Firefox:** Open the phone's Settings, Apps, your browser, Permissions, and allow the microphone. Then allow it for this site in the browser's site settings.
- **iOS — Safari, Chrome:** In Safari, open the page menu beside the address, then the website settings, and allow the microphone. For Chrome, open the phone's Settings, Chrome, and turn Microphone on.

## 531 — No audio input device found

- **Windows — Chrome, Firefox:** Connect a microphone or headset. Open Settings, System, Sound, and check that it is listed under Input and not disabled. Then restart the browser.
- **macOS — Safari, Chrome:** Connect a microphone, open System Settings, Sound, Input, and select it. A Mac mini or Mac Studio has no microphone of its own.
- **Android — Chrome, Firefox:** Unplug headsets and disconnect Bluetooth devices, so that the phone uses its own microphone. Then open the page again.
- **iOS — Safari, Chrome:** Disconnect headsets, close the browser completely and open the page again. If the microphone is still missing, restart the phone.

## 532 — Audio device busy or unreadable

- **Windows — Chrome, Firefox:** Close other apps that use the microphone, such as video calls and recorders. Unplug the device, connect it again, and reload the page.
- **macOS — Safari, Chrome:** Look for the orange dot in the menu bar: Control Center names the app that is using the microphone. Close that app and reload the page.
- **Android — Chrome, Firefox:** End phone calls and close voice recorders and assistants. Then reload the page.
- **iOS — Safari, Chrome:** End calls and close other apps that are recording. If the error stays, disconnect Bluetooth devices and reload the page.

## 533 — Saved audio device or its settings no longer valid

- **Windows — Chrome, Firefox:** Connect the device that you used before, or choose another one under Audio input in the meeting's settings.
- **macOS — Safari, Chrome:** Choose a device that is connected under Audio input in the meeting's settings. Safari may ask for permission again.
- **Android — Chrome, Firefox:** Choose the default input device in the meeting's settings, or connect your headset again.
- **iOS — Safari, Chrome:** Choose the default input device in the meeting's settings, then allow the microphone again if asked.

## Help from the browser makers

- [Chrome: use your camera and microphone](https://support.google.com/chrome/answer/2693767)
- [Firefox: manage camera and microphone permissions](https://support.mozilla.org/kb/how-manage-your-camera-and-microphone-permissions)
- [Safari on Mac: settings for websites](https://support.apple.com/guide/safari/ibrwe2159f50/mac)
- [Safari on iPhone: access to the microphone](https://support.apple.com/guide/iphone/iph168c4bbd5/ios)`;

/**
 * Add an entry before the last one, at the same place in every language. When a topic comes
 * without a known code, useFaqSearch takes the question of the last entry as its search text, so
 * an entry added at the end would be shown instead of the microphone answer. The tests also reach
 * that answer by its index, 5, which must move along with it. Its question has to stay unique as a
 * text: if another entry quoted it in full, the search would find both. With an empty search all
 * six are listed and the first is open.
 */
export const en: readonly FaqItem[] = [
  {
    icon: 'project',
    category: 'Projects',
    question: 'How do I create a project and invite my team?',
    answer:
      'Press New project on the projects page. Give the project a name, a description and a category, choose the members, and create it. You become its owner. Only the owner can add members and change their roles later. Admins can also change skill tags under Members, and the picture, deadline, status and access under Settings.',
  },
  {
    icon: 'meeting',
    category: 'Meetings',
    question: 'How do I create a live meeting?',
    answer:
      'Open a project, go to Meetings and start a new one. Four short steps follow: name the meeting and add documents; choose the spoken languages and turn translation on if you need it; add context, so that names and special terms are recognized; pick the audio source and driver. Then press Create meeting, and the recording screen opens.',
  },
  {
    icon: 'knowledge',
    category: 'Knowledge',
    question: 'How are my documents used?',
    answer:
      'Upload files under Documents in your project. Once a file has been read, it is part of the project knowledge: the project chat, summaries and the generated schedule all draw on it. A clear description helps the right document to be found.',
  },
  {
    icon: 'chat',
    category: 'AI chat',
    question: 'What can the project AI chat answer?',
    answer:
      'It answers questions about the project that you have open, and about no other. Ask in any language: the answer comes in the language of your question, and it rests on the project knowledge, such as documents, meetings and approved contributions.',
  },
  {
    icon: 'workflow',
    category: 'Delivery',
    question: 'How do contributions, summaries and schedules work together?',
    answer:
      'Members propose ideas as contributions, and approved ones join the project knowledge. A summary brings that knowledge together in one text. From both, a schedule with tasks can be generated, which you then adjust and assign to people.',
  },
  {
    icon: 'meeting',
    category: 'Meetings',
    question: 'What do microphone errors mean when I create a meeting?',
    answer: microphoneErrors,
  },
];
