// The first lessons are over. What there is of a script.
place backstage
music home_bgm/bgm_home_001
enter アヴレル -2 cheer
enter ふくろう 2.4
アヴレル「きょうの稽古、おわり！　座長、すじがいいよ。／あたし、一回も自分の糸を踏まなかったもん。」
ふくろう「ホウ。では、新しい座長に台本をお渡しします。／全五幕。ただし、少々いたんでおります。」
prop things/blank-book
sound book-drop
アヴレル think「一幕、森。二幕、屋根裏。三幕、楽屋。四幕、奈落……／あれ。どの幕も、はしっこがちぎれてる。」
ふくろう「ト書きが四枚、なくなっております。／それぞれの幕の主が、持って行ってしまいまして。」
アヴレル idle「ふうん。で、最後の幕は？」
prop story/last-page#blank
sound page-turn
wait 1.4
mark アヴレル ？
アヴレル start「……まっしろ！」
ふくろう low「先代の座長は、『ちゃんと書いてある』と。／それきり、ずいぶん昔のお話です。」
アヴレル think「ト書きを四枚とも集めたら、／ここに何が来るのか、わかるかな。」
prop off
アヴレル point「よし、決まり。主って人たちに、返してもらおう。／だめって言われたら、斬ってから、もう一回たのむ！」
ふくろう「ホウ。順番は、逆でもよろしいかと。」
