/*
 * Lays out a form for a union's name, logo, audit mode and limit around the middle of a 628 by 980
 * node that carries the caller's view. The logo grid starts empty. Button handlers are given as
 * method names, so renaming a method means changing its string too. The caller's `children` are
 * spread last, so one with an existing key replaces that part.
 */
import type { ComponentClass, NodeSpec } from '../../engine';
import { button, grid, i18n, label, node, signButton, tab, tabs, textField, title } from './kit';

type Name = Parameters<typeof i18n>[0];

/**
 * The x of -310 lies 4 inside the form's left edge, which is at -628 / 2 = -314.
 */
const caption = (name: Name, y: number) =>
  label(24, { text: i18n(name), align: 'left', width: 600, at: [-310, y] });

interface FormProps {
  readonly view: ComponentClass;
  /** In front of the text, and instead of it while it is empty. */
  readonly caption: Name;
  readonly placeholder: Name;
  /**
   * Spread after the gold button's defaults, so it can also override `size`, `at` and `click`.
   */
  readonly confirm: Parameters<typeof button>[1];
}

/** Founds a union, or edits it. */
export const unionForm = (
  { view, caption: heading, placeholder, confirm }: FormProps,
  children: Readonly<Record<string, NodeSpec>> = {},
): NodeSpec =>
  node(
    { size: [628, 980], with: view },
    {
      unionName: caption(heading, 468),
      editBox: textField({ size: [628, 72], at: [0, 410], placeholder: i18n(placeholder) }),
      unionLogo: caption('UI_UNION_LOGO', 344),
      logos: grid({ width: 588, gap: 14, anchor: [0.5, 1], at: [0, 320] }, {}),
      auditLabel: caption('UI_UNION_AUDIT', -176),
      audit: tabs(
        { gap: 16, height: 66, at: [0, -226] },
        {
          tog1: tab({ text: i18n('UI_UNION_AUDIT_NO'), checked: true, size: [306, 66] }),
          tog2: tab({ text: i18n('UI_UNION_AUDIT_NEED'), size: [306, 66] }),
        },
      ),
      limitLab: label(24, {
        text: i18n('UI_UNION_LIMIT'),
        align: 'left',
        width: 300,
        at: [-310, -314],
      }),
      level: node(
        { at: [190, -314] },
        {
          subNode: signButton('minus', { at: [-84, 0], click: 'onLess' }),
          lev: title(36, { width: 80 }),
          addNode: signButton('plus', { at: [84, 0], click: 'onMore' }),
        },
      ),
      confirmNode: button('gold', {
        size: [340, 107],
        at: [0, -432],
        click: 'confirm',
        ...confirm,
      }),
      ...children,
    },
  );
