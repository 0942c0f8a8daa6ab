import type { Texts } from './texts.ts';

/** How a story or a question in words became a sum. */
export const STORIES: Texts = {
  'Taking {} off leaves {}.': [
    'Zieht man {} ab, bleiben {}.',
    'Si se quita {}, queda {}.',
    'En retirant {}, il reste {}.',
  ],
  'Adding {} gives {}.': ['Mit {} dazu sind es {}.', 'Al añadir {} se obtiene {}.', 'En ajoutant {}, on obtient {}.'],
  'Compare the difference with the first price, since that is where it started.': [
    'Vergleiche den Unterschied mit dem ersten Preis, denn dort fing es an.',
    'Compara la diferencia con el primer precio, que es donde empezó.',
    'On compare la différence au premier prix, car c’est le point de départ.',
  ],
  'Compare the difference with the first number, since that is where it started.': [
    'Vergleiche den Unterschied mit der ersten Zahl, denn dort fing es an.',
    'Compara la diferencia con el primer número, que es donde empezó.',
    'On compare la différence au premier nombre, car c’est le point de départ.',
  ],
  'With the tax, it is {} of the net price.': [
    'Mit der Steuer sind es {} des Nettopreises.',
    'Con el impuesto es el {} del precio neto.',
    'Avec la taxe, c’est {} du prix hors taxes.',
  ],
  'The price with tax is {} of the net price.': [
    'Der Preis mit Steuer ist {} des Nettopreises.',
    'El precio con impuesto es el {} del precio neto.',
    'Le prix taxes comprises est {} du prix hors taxes.',
  ],
  'Simple interest is the same every year: the amount times the rate.': [
    'Einfache Zinsen sind jedes Jahr gleich: der Betrag mal der Zinssatz.',
    'El interés simple es igual cada año: la cantidad por la tasa.',
    'Les intérêts simples sont les mêmes chaque année : la somme fois le taux.',
  ],
  'Each month brings a twelfth of that.': [
    'Jeder Monat bringt ein Zwölftel davon.',
    'Cada mes da una doceava parte de eso.',
    'Chaque mois en rapporte un douzième.',
  ],
  'Each year, the interest is added to the amount, so multiply by the same factor again.': [
    'Jedes Jahr kommen die Zinsen zum Betrag dazu, also multipliziere immer wieder mit demselben Faktor.',
    'Cada año el interés se suma a la cantidad, así que multiplica otra vez por el mismo factor.',
    'Chaque année, les intérêts s’ajoutent à la somme, on multiplie donc encore par le même facteur.',
  ],
  'Each year the amount grows by the rate, and so does the interest in it.': [
    'Jedes Jahr wächst der Betrag um den Zinssatz, und mit ihm die Zinsen darin.',
    'Cada año la cantidad crece según la tasa, y también el interés que contiene.',
    'Chaque année, la somme augmente selon le taux, et les intérêts qu’elle contient aussi.',
  ],
  'Take away what was there at first.': [
    'Ziehe ab, was am Anfang da war.',
    'Resta lo que había al principio.',
    'On retire ce qu’il y avait au départ.',
  ],
  'Work out what one costs first, then take as many as are asked for.': [
    'Rechne zuerst aus, was eins kostet, dann nimm so viele, wie gefragt sind.',
    'Calcula primero lo que cuesta uno y luego toma tantos como se piden.',
    'On calcule d’abord le prix d’un seul, puis on en prend autant que demandé.',
  ],
  'Work out what one costs, then see how many of them the money is enough for.': [
    'Rechne aus, was eins kostet, und sieh nach, für wie viele das Geld reicht.',
    'Calcula lo que cuesta uno y mira para cuántos alcanza el dinero.',
    'On calcule le prix d’un seul, puis combien on peut en acheter.',
  ],
  'Each one costs the same, so multiply.': [
    'Jedes kostet gleich viel, also multipliziere.',
    'Cada uno cuesta lo mismo, así que multiplica.',
    'Chacun coûte pareil, on multiplie donc.',
  ],
  'Add up what each part of the list costs.': [
    'Addiere, was jeder Teil der Liste kostet.',
    'Suma lo que cuesta cada parte de la lista.',
    'On additionne le prix de chaque élément de la liste.',
  ],
  'Take what all of it costs away from the money.': [
    'Ziehe vom Geld ab, was alles zusammen kostet.',
    'Resta al dinero lo que cuesta todo.',
    'On retire de l’argent le prix du tout.',
  ],
  'Take away what is gone.': ['Ziehe ab, was weg ist.', 'Resta lo que se ha ido.', 'On retire ce qui est parti.'],
  'Add what has come.': ['Addiere, was dazugekommen ist.', 'Suma lo que ha llegado.', 'On ajoute ce qui est venu.'],
  'Each has the same number, so multiply.': [
    'Jedes hat gleich viele, also multipliziere.',
    'Cada uno tiene los mismos, así que multiplica.',
    'Chacun en a autant, on multiplie donc.',
  ],
  'Each gets the same, so divide.': [
    'Jeder bekommt gleich viel, also teile.',
    'Cada uno recibe lo mismo, así que divide.',
    'Chacun reçoit autant, on divise donc.',
  ],
  'The two grow together.': ['Beides wächst gemeinsam.', 'Los dos crecen juntos.', 'Les deux augmentent ensemble.'],
  'Work out what belongs to one, then take as many as are asked for.': [
    'Rechne aus, was zu einem gehört, dann nimm so viele, wie gefragt sind.',
    'Calcula lo que corresponde a uno y luego toma tantos como se piden.',
    'On calcule ce qui revient à un seul, puis on en prend autant que demandé.',
  ],
  'The work stays the same: the more there are, the less time it takes.': [
    'Die Arbeit bleibt gleich: Je mehr es sind, desto weniger Zeit braucht sie.',
    'El trabajo es el mismo: cuantos más son, menos tiempo lleva.',
    'Le travail reste le même : plus ils sont nombreux, moins il faut de temps.',
  ],
  'The work stays the same: the less time there is, the more of them it takes.': [
    'Die Arbeit bleibt gleich: Je weniger Zeit da ist, desto mehr braucht man.',
    'El trabajo es el mismo: cuanto menos tiempo hay, más hacen falta.',
    'Le travail reste le même : moins il y a de temps, plus il en faut.',
  ],
  'Work out how long one alone needs, then share that.': [
    'Rechne aus, wie lange einer allein braucht, und teile das auf.',
    'Calcula cuánto tarda uno solo y repártelo.',
    'On calcule combien de temps il faut à un seul, puis on le partage.',
  ],
  'In one unit of time, each does its part of the work.': [
    'In einer Zeiteinheit schafft jeder seinen Teil der Arbeit.',
    'En una unidad de tiempo, cada uno hace su parte del trabajo.',
    'En une unité de temps, chacun fait sa part du travail.',
  ],
  'Add these parts up, and see how often they fit into the whole.': [
    'Addiere diese Teile und sieh nach, wie oft sie ins Ganze passen.',
    'Suma esas partes y mira cuántas veces caben en el total.',
    'On additionne ces parts, et on regarde combien de fois elles entrent dans le tout.',
  ],
  'Work out how long one of them needs for one piece.': [
    'Rechne aus, wie lange einer für ein Stück braucht.',
    'Calcula cuánto tarda uno en hacer una pieza.',
    'On calcule combien de temps il faut à un seul pour une pièce.',
  ],
  'More pieces take longer, and more of them work faster.': [
    'Mehr Stücke dauern länger, und mehr von ihnen sind schneller.',
    'Más piezas tardan más, y entre más van más rápido.',
    'Plus de pièces prennent plus de temps, et à plusieurs on va plus vite.',
  ],
  'Add up the parts of the ratio, work out how much one part is, then take as many as are asked for.': [
    'Addiere die Teile des Verhältnisses, rechne aus, wie viel ein Teil ist, und nimm so viele, wie gefragt sind.',
    'Suma las partes de la razón, calcula cuánto es una y toma tantas como se piden.',
    'On additionne les parts du rapport, on calcule la valeur d’une part, puis on en prend autant que demandé.',
  ],
  'Work out how much one part of the ratio is, then take as many parts as are asked for.': [
    'Rechne aus, wie viel ein Teil des Verhältnisses ist, und nimm so viele Teile, wie gefragt sind.',
    'Calcula cuánto es una parte de la razón y toma tantas partes como se piden.',
    'On calcule la valeur d’une part du rapport, puis on en prend autant que demandé.',
  ],
  'Take one share as the unknown, and write the others with it.': [
    'Nimm einen Anteil als Unbekannte und schreibe die anderen damit.',
    'Toma una parte como incógnita y escribe las demás con ella.',
    'On prend une part comme inconnue et on écrit les autres avec elle.',
  ],
  'Together they are the whole sum.': [
    'Zusammen sind sie die ganze Summe.',
    'Juntas son la suma total.',
    'Ensemble, elles font la somme totale.',
  ],
  'The mean times how many there are gives the sum of all.': [
    'Der Mittelwert mal ihre Anzahl ergibt die Summe von allen.',
    'La media por cuántos hay da la suma de todos.',
    'La moyenne fois leur nombre donne la somme totale.',
  ],
  'Take away those that are known.': [
    'Ziehe die bekannten ab.',
    'Resta los conocidos.',
    'On retire ceux qui sont connus.',
  ],
  'Compare the sum that is wanted with the one there is.': [
    'Vergleiche die gewünschte Summe mit der, die da ist.',
    'Compara la suma que se quiere con la que hay.',
    'On compare la somme voulue à celle qu’on a.',
  ],
  'Both get older by the same number of years.': [
    'Beide werden um gleich viele Jahre älter.',
    'Los dos cumplen los mismos años más.',
    'Les deux vieillissent du même nombre d’années.',
  ],
  'Put an unknown number of years into the equation, and solve it.': [
    'Setze eine unbekannte Zahl von Jahren in die Gleichung ein und löse sie.',
    'Pon un número desconocido de años en la ecuación y resuélvela.',
    'On met un nombre inconnu d’années dans l’équation et on la résout.',
  ],
  'Together they are {} times as old as the younger one.': [
    'Zusammen sind sie {}-mal so alt wie der jüngere.',
    'Juntos tienen {} veces la edad del menor.',
    'Ensemble, ils ont {} fois l’âge du plus jeune.',
  ],
  'Without the difference, both would be equally old.': [
    'Ohne den Unterschied wären beide gleich alt.',
    'Sin la diferencia, los dos tendrían la misma edad.',
    'Sans la différence, les deux auraient le même âge.',
  ],
  'In reality, all is {} times as long as on the map.': [
    'In Wirklichkeit ist alles {}-mal so lang wie auf der Karte.',
    'En la realidad, todo es {} veces más largo que en el mapa.',
    'En réalité, tout est {} fois plus long que sur la carte.',
  ],
  'Then change it into {}.': ['Rechne es dann in {} um.', 'Luego pásalo a {}.', 'Puis on convertit en {}.'],
  'In each hour they come nearer by both of their ways together.': [
    'In jeder Stunde kommen sie sich um beide Wege zusammen näher.',
    'Cada hora se acercan lo que recorren los dos juntos.',
    'À chaque heure, ils se rapprochent de leurs deux trajets réunis.',
  ],
  'The average speed is the whole way divided by the whole time, not the mean of the speeds.': [
    'Die Durchschnittsgeschwindigkeit ist der ganze Weg geteilt durch die ganze Zeit, nicht der Mittelwert der Geschwindigkeiten.',
    'La velocidad media es todo el camino entre todo el tiempo, no la media de las velocidades.',
    'La vitesse moyenne est tout le trajet divisé par tout le temps, pas la moyenne des vitesses.',
  ],
  'There are {} ways in which it can fall, all equally likely.': [
    'Es gibt {} mögliche Ergebnisse, alle gleich wahrscheinlich.',
    'Hay {} resultados posibles, todos igual de probables.',
    'Il y a {} résultats possibles, tous aussi probables.',
  ],
  'There are {} ways in which it can fall, all equally likely. {} fit.': [
    'Es gibt {} mögliche Ergebnisse, alle gleich wahrscheinlich. {} passen.',
    'Hay {} resultados posibles, todos igual de probables. {} sirven.',
    'Il y a {} résultats possibles, tous aussi probables. {} conviennent.',
  ],
  'One fits.': ['Eines passt.', 'Uno sirve.', 'Un seul convient.'],
  'Two dice can fall in {} ways.': [
    'Zwei Würfel können auf {} Arten fallen.',
    'Dos dados pueden caer de {} maneras.',
    'Deux dés peuvent tomber de {} façons.',
  ],
  'In {} of them, the sum is {}.': [
    'Bei {} davon ist die Summe {}.',
    'En {} de ellas, la suma es {}.',
    'Dans {} d’entre elles, la somme est {}.',
  ],
  'Of the {} cards, {} fit.': [
    'Von den {} Karten passen {}.',
    'De las {} cartas, sirven {}.',
    'Sur les {} cartes, {} conviennent.',
  ],
  'Of the {} cards, one fits.': [
    'Von den {} Karten passt eine.',
    'De las {} cartas, sirve una.',
    'Sur les {} cartes, une seule convient.',
  ],
  'Multiply along the branch of the tree.': [
    'Multipliziere entlang des Pfades im Baumdiagramm.',
    'Multiplica a lo largo de la rama del árbol.',
    'On multiplie le long de la branche de l’arbre.',
  ],
  'Each time, one less is left.': [
    'Jedes Mal ist eines weniger da.',
    'Cada vez queda uno menos.',
    'À chaque fois, il en reste un de moins.',
  ],
  'Each time, all of them are there again.': [
    'Jedes Mal sind wieder alle da.',
    'Cada vez están todos de nuevo.',
    'À chaque fois, tous sont de nouveau là.',
  ],
  'Divide the number of those that fit by the number of all.': [
    'Teile die Zahl der passenden durch die Zahl aller.',
    'Divide el número de los que sirven entre el de todos.',
    'On divise le nombre de ceux qui conviennent par le nombre total.',
  ],
  'In series, the current goes through all of them.': [
    'In Reihe fließt der Strom durch alle.',
    'En serie, la corriente pasa por todas.',
    'En série, le courant les traverse toutes.',
  ],
  'Add them up.': ['Addiere sie.', 'Súmalas.', 'On les additionne.'],
  'In parallel, the current has several ways.': [
    'Parallel hat der Strom mehrere Wege.',
    'En paralelo, la corriente tiene varios caminos.',
    'En parallèle, le courant a plusieurs chemins.',
  ],
  'Add up one divided by each resistance, and divide one by that.': [
    'Addiere die Kehrwerte der Widerstände und nimm davon den Kehrwert.',
    'Suma los inversos de las resistencias y toma el inverso de eso.',
    'On additionne les inverses des résistances et on prend l’inverse du total.',
  ],
  'There are {} steps from the first term to this one.': [
    'Vom ersten Glied bis zu diesem sind es {} Schritte.',
    'Del primer término a este hay {} pasos.',
    'Du premier terme à celui-ci, il y a {} pas.',
  ],
  'Water freezes at {} degrees Fahrenheit, and {} degrees Celsius are as much as {} of those.': [
    'Wasser gefriert bei {} Grad Fahrenheit, und {} Grad Celsius sind so viel wie {} davon.',
    'El agua se congela a {} grados Fahrenheit, y {} grados Celsius son tanto como {} de esos.',
    'L’eau gèle à {} degrés Fahrenheit, et {} degrés Celsius valent {} de ceux-ci.',
  ],
  'Water freezes at {} degrees Fahrenheit, and {} of them are as much as {} degrees Celsius.': [
    'Wasser gefriert bei {} Grad Fahrenheit, und {} davon sind so viel wie {} Grad Celsius.',
    'El agua se congela a {} grados Fahrenheit, y {} de ellos son tanto como {} grados Celsius.',
    'L’eau gèle à {} degrés Fahrenheit, et {} d’entre eux valent {} degrés Celsius.',
  ],
  'The Kelvin scale has steps of the same size, but begins {} degrees lower.': [
    'Die Kelvin-Skala hat gleich große Schritte, beginnt aber {} Grad tiefer.',
    'La escala Kelvin tiene pasos iguales, pero empieza {} grados más abajo.',
    'L’échelle Kelvin a des pas de même taille, mais commence {} degrés plus bas.',
  ],
  '{}, so multiply by {}.': [
    '{}, also multipliziere mit {}.',
    '{}, así que multiplica por {}.',
    '{}, on multiplie donc par {}.',
  ],
  '{}, so divide by {}.': ['{}, also teile durch {}.', '{}, así que divide entre {}.', '{}, on divise donc par {}.'],
  'The slope is how far the line rises, divided by how far it goes to the right.': [
    'Die Steigung ist, wie weit die Gerade steigt, geteilt durch das, was sie nach rechts geht.',
    'La pendiente es lo que sube la recta entre lo que avanza a la derecha.',
    'La pente est la montée de la droite divisée par son avancée vers la droite.',
  ],
  'The way across and the way up are the legs of a right triangle.': [
    'Der Weg zur Seite und der Weg nach oben sind die Katheten eines rechtwinkligen Dreiecks.',
    'El avance horizontal y el vertical son los catetos de un triángulo rectángulo.',
    'Le trajet horizontal et le trajet vertical sont les côtés de l’angle droit d’un triangle rectangle.',
  ],
  "Pythagoras' theorem gives the distance.": [
    'Der Satz des Pythagoras ergibt den Abstand.',
    'El teorema de Pitágoras da la distancia.',
    'Le théorème de Pythagore donne la distance.',
  ],
};
