place starless-attic
light dim
music music/camp
enter オストレル -3.5
enter アヴレル -1.6
enter ニムサ -2.6
enter ふくろう 2.5
（まつりのあと。空の箱が、山になっている。）
ニムサ point「最後の一回が余ったわ。ふくろう、引いて。／箱？　これよ。中身が一枚しかないのは、気のせい。」
sound rummage
prop story/owl-ticket
mark ふくろう ！
アヴレル cheer「おおあたりー！　特等、ご招待券！」
ふくろう up「ホウ……。しかし、これは、八百長では。」
オストレル smile「……確率は、百パーセント。／表示どおりなので、公正です。」
prop off
ふくろう「ですが、売り場が空になります。」
ニムサ tease「私が座るわ。一度、あそこでお金を数えてみたかったの。／……出番のときだけ、走るけど。」
light full
confetti
ふくろう cheer「では……おとな、一枚。／ホウ。いい言葉ですね、言う側になると。」
