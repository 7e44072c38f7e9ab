import { type Href, Link, useSitemap } from 'expo-router';
import { ScrollView, StyleSheet } from 'react-native';

/** All pages of the gallery. */
export default function Gallery() {
  const folders = useSitemap()?.children ?? [];
  const pages = folders.flatMap((folder) => folder.children);
  return (
    <ScrollView contentContainerStyle={styles.list}>
      {pages.map((page) => (
        <Link key={page.filename} href={page.href as Href} style={styles.link}>
          {String(page.href)}
        </Link>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  list: { padding: 20 },
  link: { paddingVertical: 12, fontSize: 16 },
});
