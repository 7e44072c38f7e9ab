import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { space } from '@/presentation/tokens/sizes';

type AuthFootnoteProps = {
  /** A short sentence, and a link behind it. */
  children: ReactNode;
  /** Whether it stands under a button in a footer. */
  inFooter?: boolean;
};

export function AuthFootnote({ children, inFooter = false }: AuthFootnoteProps) {
  return <View style={[styles.row, inFooter && styles.inFooter]}>{children}</View>;
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
  },
  inFooter: { marginTop: space[5] },
});
