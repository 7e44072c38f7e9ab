import { StackRouter, withLayoutContext } from 'expo-router';
import { useNavigationBuilder } from 'expo-router/react-navigation';
import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { coveredPage } from '../coveredPage';
import type * as Types from './pageStack.types';

/**
 * The router's own stack takes the layout of covered pages away, and each way back lays them out
 * again. Here they keep it.
 */
export const PageStack: Types.PageStack = withLayoutContext(
  (props: ComponentProps<Types.PageStack>) => {
    const { state, descriptors, NavigationContent } = useNavigationBuilder(StackRouter, props);
    return (
      <NavigationContent>
        {state.routes.map(({ key }, place) => {
          const isInFront = place === state.index;
          return (
            <View
              key={key}
              aria-hidden={!isInFront}
              style={[styles.page, props.screenOptions.contentStyle, !isInFront && coveredPage]}
            >
              {descriptors[key]?.render()}
            </View>
          );
        })}
      </NavigationContent>
    );
  },
);

const styles = StyleSheet.create({ page: StyleSheet.absoluteFill });
