import { type ReactElement, type ReactNode, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { FieldAppearanceProvider } from '@/presentation/fields/fieldAppearance';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { ScreenScrollView } from '@/screenkit/page/ScreenScrollView';
import { SettledPage, SettledView } from '@/screenkit/page/SettledPage';
import { EmptyStateViewport, ScreenFooterContext } from '@/screenkit/page/screenContexts';
import { useHeaderFill } from '@/screenkit/page/useHeaderFill';
import { AuthFooter } from './AuthFooter';
import { AuthHeader, AuthHeaderRow, type AuthTrailingAction } from './AuthHeader';
import { AuthProgress, type AuthProgressProps } from './AuthProgress';
import { AuthTitle, titleLine } from './AuthTitle';
import { AUTH_INSET } from './authInset';
import { BusyOverlay } from './BusyOverlay';
import { useTitleHandOver } from './useTitleHandOver';

type AuthScaffoldProps = {
  /** In English or translated. A line break at its end puts the accent on a line of its own. */
  title: string;
  /** Shown as given, in the brand's colour. */
  accent?: string;
  /** An English text, or a text of several runs, which is shown as given. */
  subtitle?: string | ReactElement;
  /** Stands in place of the row with the buttons and the small title. */
  header?: ReactNode;
  /** Stands in place of the large title. */
  intro?: ReactNode;
  onBack?: () => void;
  /** An English text, translated when it is drawn. */
  backLabel?: string;
  trailing?: AuthTrailingAction;
  progress?: AuthProgressProps;
  children?: ReactNode;
  /** The main button, pinned over the end of the page. */
  footer?: ReactNode;
  /** The row at the very bottom. */
  footnote?: ReactNode;
  /** While an action runs, the screen takes no touches. */
  busy?: boolean;
};

/** The frame of the signed-out screens. */
export function AuthScaffold({
  title,
  accent,
  subtitle,
  header,
  intro,
  onBack,
  backLabel = 'Go Back',
  trailing,
  progress,
  children,
  footer,
  footnote,
  busy = false,
}: AuthScaffoldProps) {
  const { paint, text } = usePresentation();
  const { bottom } = useSafeAreaInsets();
  const [footerHeight, setFooterHeight] = useState(0);
  const [footnoteHeight, setFootnoteHeight] = useState(0);
  const headerFill = useHeaderFill(true);
  const handOver = useTitleHandOver();
  const scroller = useRef<Animated.ScrollView>(null);
  const viewport = useRef<View>(null);
  const [height, setHeight] = useState(0);
  // The content fades above the footer.
  const bottomOffset = space[6] + (footer ? footerHeight : 0);
  const bottomClearance = footer ? bottomOffset : 0;
  const scrollBy = (distance: number) =>
    scroller.current?.scrollTo({ y: handOver.scrollY.get() + distance });

  return (
    <SettledPage>
      <FieldAppearanceProvider value="raised">
        <View style={paint(styles.page)}>
          <AuthHeader fill={headerFill.fill}>
            {header ?? (
              <AuthHeaderRow
                title={titleLine(text(title), accent)}
                titleOpacity={handOver.barOpacity}
                onBack={onBack}
                backLabel={backLabel}
                trailing={trailing}
              />
            )}
            {progress && <AuthProgress {...progress} />}
          </AuthHeader>
          <View
            ref={viewport}
            collapsable={false}
            style={styles.scroller}
            onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
          >
            <EmptyStateViewport value={{ view: viewport, height, bottomClearance, scrollBy }}>
              <ScreenFooterContext value={{ bottomClearance, footerClearance: 0, bottomOffset }}>
                <ScreenScrollView
                  ref={scroller}
                  scrollY={handOver.scrollY}
                  showsVerticalScrollIndicator={false}
                  keyboardShouldPersistTaps="handled"
                  scrollEventThrottle={16}
                  onScroll={({ nativeEvent }) => headerFill.onScroll(nativeEvent.contentOffset.y)}
                  style={styles.scroller}
                  contentContainerStyle={[styles.content, { paddingBottom: bottomOffset }]}
                >
                  <Animated.View style={handOver.titleOpacity} onLayout={handOver.onTitleLayout}>
                    {intro ?? <AuthTitle title={title} accent={accent} />}
                  </Animated.View>
                  {subtitle ? <Text style={paint(styles.subtitle)}>{text(subtitle)}</Text> : null}
                  <View style={styles.body}>{children}</View>
                </ScreenScrollView>
              </ScreenFooterContext>
            </EmptyStateViewport>
          </View>
          {footer ? (
            <AuthFooter
              bottom={footnote ? footnoteHeight : 0}
              bottomInset={footnote ? 0 : bottom}
              onHeight={setFooterHeight}
            >
              {footer}
            </AuthFooter>
          ) : null}
          {footnote ? (
            <SettledView
              style={[styles.footnote, { paddingBottom: bottom + space[2] }]}
              onLayout={({ nativeEvent }) =>
                setFootnoteHeight(Math.ceil(nativeEvent.layout.height))
              }
            >
              {footnote}
            </SettledView>
          ) : null}
          <BusyOverlay busy={busy} />
        </View>
      </FieldAppearanceProvider>
    </SettledPage>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surfacePage },
  scroller: { flex: 1 },
  content: { flexGrow: 1, paddingHorizontal: AUTH_INSET, paddingTop: space[2] },
  subtitle: {
    ...typeface('sansRegular', 'base', 'normal'),
    marginTop: space[2],
    color: color.textSecondary,
  },
  body: { flexGrow: 1, marginTop: space[6] },
  footnote: { paddingHorizontal: AUTH_INSET },
});
