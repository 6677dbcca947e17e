place starless-attic
light night
music story_bgm/lullaby
enter オストレル -3.5
enter アヴレル -1.6
enter ニムサ -2.6
enter バク 2.6 hurt
バク「うっぷ……出ちゃう、出ちゃうよう。／みんな、目をつぶって！」
sound falling-star
confetti
light full
wait 2
pose アヴレル start
pose オストレル smile
ニムサ start「……きれい。なによ、ぜんぜんこわくないじゃない。」
バク idle「あれえ。ぜんぶ、とけちゃってる。／おばけの夢も、注射の夢も。……あ、一個だけ残ってる。」
prop things/fallen-star
子「ねえ。めをつぶって、そのまま、／あさが こなかったら、どうするの。」
wait 1
アヴレル worry「……これが、いちばんこわい夢？」
バク「これだけは、かたくて消化できないんだ。／ぼくじゃ、だめみたい。ト書きといっしょに、持って行って。」
prop story/note-dream
オストレル think「……『こわい夢は、バクにあげる』。」
アヴレル think「朝、かあ。あたし、見たことないや。／来るかどうかなんて、考えたこともなかった。」
